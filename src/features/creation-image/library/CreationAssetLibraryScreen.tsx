import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorTone } from '@/shared/color-tone';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useTheme } from '@/ui/theme/useTheme';
import {
  ASSET_LIBRARY_TABS,
  AssetLibraryTabId,
  resolveAssetLibraryTabId,
} from './assetLibraryTabs';
import { LibraryGrid } from './LibraryGrid';
import { LibraryPreview } from './LibraryPreview';
import { LibraryTabChip } from './LibraryTabChip';
import { deleteLibraryAsset, useAssetLibrary } from './useAssetLibrary';
import { useLibraryPick } from './useLibraryPick';

type CreationAssetLibraryScreenProps = { searchParams: { tabId?: string } };

export function CreationAssetLibraryScreen({ searchParams }: CreationAssetLibraryScreenProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const [tabId, setTabId] = useState(() => resolveAssetLibraryTabId(searchParams.tabId));
  const { items, isLoading, reload } = useAssetLibrary(tabId);
  const { chosen, choose, clearChosen, confirmChosen } = useLibraryPick();
  const isFocused = useIsFocused();
  useBackKey(isFocused && Boolean(chosen), () => clearChosen());

  const chooseTab = (id: AssetLibraryTabId) => {
    setTabId(id);
    clearChosen();
  };

  const askToDelete = () => {
    const { media_id: mediaId, scene_type } = chosen ?? {};
    if (!mediaId || !scene_type) {
      clearChosen();
      return;
    }
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '删除该资源？',
      content: '删除后将不再出现在资源库中，此操作不可撤销。',
      confirmText: '删除',
      cancelText: '取消',
      destructiveConfirm: true,
      onConfirm: async () => {
        if (!(await deleteLibraryAsset(mediaId, scene_type))) return;
        clearChosen(mediaId);
        message.success('已删除该资源');
      },
    });
  };

  return (
    <View style={[styles.page, { paddingTop: top, backgroundColor: colors.background }]}>
      <ScreenHeader
        title={items ? `我的资源库 (${items.length})` : '我的资源库'}
        showBackButton={false}
        backgroundColor={colors.background}
        right={
          <PressableExt
            accessibilityLabel="关闭"
            onPress={() => routerBackOrReplace()}
            style={styles.close}
          >
            <Icon name="close" />
          </PressableExt>
        }
      />
      <View style={styles.tabs}>
        {ASSET_LIBRARY_TABS.map((tab) => (
          <LibraryTabChip
            key={tab.id}
            tab={tab}
            selected={tab.id === tabId}
            onPress={() => chooseTab(tab.id)}
          />
        ))}
      </View>
      <View style={styles.body}>
        {/* The grid stays mounted under the preview, so that it keeps its scroll position. */}
        <View
          style={[styles.grid, chosen && styles.covered]}
          aria-hidden={Boolean(chosen)}
          importantForAccessibility={chosen ? 'no-hide-descendants' : 'auto'}
        >
          {items && items.length > 0 && <LibraryGrid key={tabId} items={items} onChoose={choose} />}
          {items?.length === 0 && (
            <EmptyState
              icon="image-off-outline"
              text={tabId === AssetLibraryTabId.SoundEffect ? '即将开放' : '该分类暂无素材'}
            />
          )}
          {!items && isLoading && (
            <View style={styles.waiting}>
              <LateSpinner size="large" color={colors.onSurface} />
            </View>
          )}
          {!items && !isLoading && <LoadFailure text="资源库加载失败" onRetry={reload} />}
        </View>
        {chosen && <LibraryPreview image={chosen} onDelete={askToDelete} onUse={confirmChosen} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tabs: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
  body: { flex: 1 },
  grid: { flex: 1 },
  covered: { pointerEvents: 'none' },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
