import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { VersionCheckService } from '@/features/updates/VersionCheckService';
import { showFailure } from '@/platform/server/showFailure';
import { EmptyState } from '@/ui/display/EmptyState';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { copyWithNotice } from '@/ui/overlays/toast/copyWithNotice';
import { message } from '@/ui/overlays/toast/message';
import { DevTools } from '../DevTools';
import { BarButton, BottomBar } from './BottomBar';
import { InfoList } from './InfoList';
import type { VersionRows } from './useVersionRows';

export function VersionUpdateView({ items, loading, refresh }: VersionRows) {
  const isSlow = useIsLate(loading);
  const guard = usePressGuard();
  useEffect(() => void refresh(), []);

  const checkNow = async () => {
    try {
      const result = await VersionCheckService.checkVersionManually();
      if (result === 'already-latest') message.success('当前已是最新');
    } catch (error) {
      showFailure(error, '检测失败');
    }
    await refresh();
  };

  const isReading = loading || items === null;
  return (
    <>
      {items?.length ? (
        <InfoList items={items} />
      ) : (
        <View style={styles.empty}>
          {isReading ? isSlow && <EmptyState text="加载中…" /> : <EmptyState text="暂无数据" />}
        </View>
      )}
      <BottomBar>
        <BarButton mode="outlined" label="刷新状态" loading={isSlow} onPress={refresh} />
        <BarButton mode="contained" label="立即检测" onPress={() => guard(checkNow)} />
        <BarButton
          mode="text"
          label="复制"
          onPress={() => copyWithNotice(DevTools.formatInfoItemsText(items ?? []))}
        />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({ empty: { flex: 1 } });
