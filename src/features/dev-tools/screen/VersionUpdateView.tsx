import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { VersionCheckService } from '@/features/updates/VersionCheckService';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import { EmptyState } from '@/ui/display/EmptyState';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { copyWithNotice } from '@/ui/overlays/toast/copyWithNotice';
import { message } from '@/ui/overlays/toast/message';
import { DevTools } from '../DevTools';
import type { DevToolsInfoItem } from '../info/infoItems';
import { BarButton, BottomBar } from './BottomBar';
import { InfoList } from './InfoList';

export function VersionUpdateView() {
  const {
    data: items = [],
    isFetching,
    refetch,
  } = useQuery(
    { queryKey: ['version-state'], queryFn: loadItems, refetchOnMount: 'always' },
    queryClient,
  );
  const isSlow = useIsLate(isFetching);
  const guard = usePressGuard();

  const checkNow = async () => {
    try {
      const result = await VersionCheckService.checkVersionManually();
      if (result === 'already-latest') message.success('当前已是最新');
    } catch (error) {
      showFailure(error, '检测失败');
    }
    await refetch();
  };

  return (
    <>
      {items.length > 0 ? (
        <InfoList items={items} />
      ) : (
        <View style={styles.empty}>
          {isFetching ? isSlow && <EmptyState text="加载中…" /> : <EmptyState text="暂无数据" />}
        </View>
      )}
      <BottomBar>
        <BarButton mode="outlined" label="刷新状态" loading={isSlow} onPress={() => refetch()} />
        <BarButton mode="contained" label="立即检测" onPress={() => guard(checkNow)} />
        <BarButton
          mode="text"
          label="复制"
          onPress={() => copyWithNotice(DevTools.formatInfoItemsText(items))}
        />
      </BottomBar>
    </>
  );
}

async function loadItems(): Promise<DevToolsInfoItem[]> {
  try {
    return await DevTools.collectVersionUpdateInfo();
  } catch (error) {
    showFailure(error, '读取版本状态失败');
    throw error;
  }
}

const styles = StyleSheet.create({ empty: { flex: 1 } });
