import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { showFailure } from '@/platform/server/showFailure';
import type { DivinationId } from '@/shared/divination/records';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { SearchableList } from '@/ui/list/SearchableList';
import { useSearchableList } from '@/ui/list/useSearchableList';
import { DARK_THEME } from '@/ui/theme/theme';
import { apiDivinationsGetListByUserId } from '../session/api';
import { deleteDivination } from '../session/deleteDivination';
import { DivinationItem } from './DivinationItem';

export function DivinationHistoryScreen() {
  const list = useSearchableList({
    loadData: apiDivinationsGetListByUserId,
    errorMessagePrefix: '加载占卜历史失败',
  });
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async (divinationId: DivinationId) => {
    setIsDeleting(true);
    try {
      await deleteDivination(divinationId);
    } catch (error) {
      showFailure(error, '删除失败，请稍后重试');
      return;
    } finally {
      setIsDeleting(false);
    }
    list.pagination.removeItem((row) => row.divination_id === divinationId);
  };

  return (
    <View style={styles.page}>
      <ThemeProvider theme={DARK_THEME}>
        <ScreenHeader title="每日一卦" />
      </ThemeProvider>
      <SearchableList
        list={list}
        placeholder="搜索问题…"
        searchTrackName="搜索占卜记录"
        hint={<Text style={styles.hint}>左滑可删除记录，点击可查看解读</Text>}
        emptyText="还没有占卜记录"
        keyExtractor={(divination) => String(divination.divination_id)}
        renderItem={(divination) => (
          <DivinationItem divination={divination} isDeleting={isDeleting} onDelete={remove} />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  hint: {
    paddingHorizontal: 16,
    paddingBottom: 8,
    fontSize: 12,
    lineHeight: 18,
    color: DARK_THEME.colors.textTertiaryOnLight,
  },
});
