import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { DevTools } from '../DevTools';
import { STORAGE_PACKAGE } from '../info/infoItems';
import { ActionRow, RowDivider, RowGroup } from './RowGroup';
import type { StoredKeys } from './useStoredKeys';

type StorageListViewProps = {
  storedKeys: StoredKeys;
  onCreate: () => void;
  onOpen: (key: string) => void;
};

export function StorageListView({ storedKeys, onCreate, onOpen }: StorageListViewProps) {
  const { colors } = useTheme();
  useEffect(() => void storedKeys.reload(), []);

  return (
    <FlatListExt
      style={styles.list}
      data={storedKeys.found}
      keyExtractor={(key) => key}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <ActionRow title={item} opensView onPress={() => onOpen(item)} />
        </View>
      )}
      ItemSeparatorComponent={RowDivider}
      ListEmptyComponent={storedKeys.isLoaded ? <EmptyState text="暂无数据" /> : undefined}
      ListHeaderComponent={
        <View style={styles.head}>
          <TextInputExt
            mode="outlined"
            dense
            accessibilityLabel="搜索 key"
            placeholder="搜索 key"
            autoCapitalize="none"
            autoCorrect={false}
            value={storedKeys.searchText}
            onChangeText={storedKeys.setSearchText}
            style={styles.search}
          />
          <RowGroup>
            <ActionRow title="新建 key" color={colors.primary} onPress={onCreate} />
            <ActionRow
              title="清空全部"
              color={colors.menuDelete}
              onPress={() => askToClear(storedKeys.reload)}
            />
          </RowGroup>
        </View>
      }
    />
  );
}

function askToClear(reload: () => Promise<void>): void {
  dialog.confirm({
    title: `清空全部 ${STORAGE_PACKAGE}？`,
    content: '可能导致登出、引导与偏好丢失，且不可恢复。',
    confirmText: '清空',
    destructiveConfirm: true,
    onConfirm: async () => {
      await DevTools.storage.clearAll();
      message.success('已清空');
      await reload();
    },
  });
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  head: { gap: 8, marginBottom: 8 },
  search: { marginHorizontal: 16, backgroundColor: '#FFFFFF' },
  row: { backgroundColor: '#FFFFFF' },
});
