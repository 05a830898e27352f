import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';
import { BlockListItem } from './BlockListItem';
import { blockKey, useBlockList } from './useBlockList';

export function MyBlockListScreen() {
  const { colors } = useTheme();
  const { pagination, forget } = useBlockList();
  return (
    <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader title="屏蔽列表" />
      <PaginatedList
        pagination={pagination}
        keyExtractor={blockKey}
        emptyIcon="cancel"
        emptyText="你还没有屏蔽任何内容"
        renderItem={(block) => (
          <View>
            <BlockListItem item={block} onAfterDelete={() => forget(block)} />
            {/* After a removal the next entry moves up, where a double tap would remove it too. */}
            <DoubleTapShield key={pagination.data.length} />
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
