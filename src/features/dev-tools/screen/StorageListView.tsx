import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { DevTools } from '../DevTools';
import { STORAGE_PACKAGE } from '../info/infoItems';
import { ActionRow, RowDivider, RowGroup } from './RowGroup';

type StorageListViewProps = {
  searchText: string;
  onSearch: (text: string) => void;
  onCreate: () => void;
  onOpen: (key: string) => void;
};

export function StorageListView({ searchText, onSearch, onCreate, onOpen }: StorageListViewProps) {
  const { colors } = useTheme();
  const { data: keys, refetch } = useQuery(
    { queryKey: ['stored-keys'], queryFn: listKeys, refetchOnMount: 'always' },
    queryClient,
  );
  const query = searchText.trim().toLowerCase();
  const found = keys?.filter((key) => key.toLowerCase().includes(query));

  return (
    <FlatListExt
      style={styles.list}
      data={found}
      keyExtractor={(key) => key}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <ActionRow title={item} opensView onPress={() => onOpen(item)} />
        </View>
      )}
      ItemSeparatorComponent={RowDivider}
      ListEmptyComponent={found ? <EmptyState text="暂无数据" /> : undefined}
      ListHeaderComponent={
        <View style={styles.head}>
          <TextInputExt
            mode="outlined"
            dense
            accessibilityLabel="搜索 key"
            placeholder="搜索 key"
            autoCapitalize="none"
            autoCorrect={false}
            value={searchText}
            onChangeText={onSearch}
            style={styles.search}
          />
          <RowGroup>
            <ActionRow title="新建 key" color={colors.primary} onPress={onCreate} />
            <ActionRow
              title="清空全部"
              color={colors.menuDelete}
              onPress={() => askToClear(refetch)}
            />
          </RowGroup>
        </View>
      }
    />
  );
}

async function listKeys(): Promise<string[]> {
  try {
    return await DevTools.storage.listKeys();
  } catch (error) {
    showFailure(error, '读取 key 列表失败');
    throw error;
  }
}

function askToClear(reload: () => Promise<unknown>): void {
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
