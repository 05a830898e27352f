import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { DARK_THEME } from '@/ui/theme/theme';
import { apiMeditationsGetListByUserId } from './api';
import { MeditationItem } from './MeditationItem';

export function MeditationHistoryScreen() {
  const pagination = useCursorPagination({
    loadData: (cursor?: number) => apiMeditationsGetListByUserId({ params: { cursor } }),
    errorMessagePrefix: 'Failed to load meditation history',
  });
  return (
    <ThemeProvider theme={DARK_THEME}>
      <View style={styles.page}>
        <ScreenHeader title="Meditation history" />
        <PaginatedList
          pagination={pagination}
          keyExtractor={(meditation) => meditation.meditation_id}
          emptyText="You haven't meditated yet"
          emptyIcon="auto-fix"
          renderItem={(meditation) => <MeditationItem meditation={meditation} />}
        />
      </View>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DARK_THEME.colors.background },
});
