import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { SearchBar } from '@/ui/controls/SearchBar';
import { DARK_THEME } from '@/ui/theme/theme';
import { PaginatedList } from './PaginatedList';
import type { SearchableListState } from './useSearchableList';

type SearchableListProps<Row> = Omit<
  ComponentProps<typeof PaginatedList<Row>>,
  'pagination' | 'searchKeyword'
> & {
  list: SearchableListState<Row>;
  placeholder: string;
  /** The name used in analytics when the user searches. */
  searchTrackName: string;
  /** Shown between the search bar and the rows. */
  hint?: ReactNode;
};

/** A list with a search bar above it. Always dark, like its swipeable rows. */
export function SearchableList<Row>({
  list: { pagination, searchKeyword, search },
  placeholder,
  searchTrackName,
  hint,
  ...listProps
}: SearchableListProps<Row>) {
  const searchFor = (keyword: string) => {
    trackReport({
      event: TrackEventType.Click,
      name: searchTrackName,
      pathId: searchTrackName,
      extra: { has_keyword: keyword !== '' },
    });
    search(keyword);
  };

  return (
    <ThemeProvider theme={DARK_THEME}>
      <View style={styles.page}>
        <SearchBar placeholder={placeholder} onSubmit={searchFor} style={styles.bar} />
        {hint}
        <PaginatedList {...listProps} pagination={pagination} searchKeyword={searchKeyword} />
      </View>
    </ThemeProvider>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  bar: { marginHorizontal: 16, marginVertical: 8 },
});
