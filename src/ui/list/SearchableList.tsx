import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { DARK_THEME } from '@/ui/theme/theme';
import { PaginatedList } from './PaginatedList';
import type { SearchableListState } from './useSearchableList';

type SearchableListProps<Row> = Omit<
  ComponentProps<typeof PaginatedList<Row>>,
  'pagination' | 'searchKeyword'
> & {
  list: SearchableListState<Row>;
  placeholder: string;
  /** Searches are recorded under this name. */
  searchTrackName: string;
  /** Stands between the search bar and the rows. */
  hint?: ReactNode;
};

/** A search bar over the rows that it filters, dark as the rows that can be swiped. */
export function SearchableList<Row>({
  list: { pagination, searchKeyword, search },
  placeholder,
  searchTrackName,
  hint,
  ...listProps
}: SearchableListProps<Row>) {
  const [text, setText] = useState('');

  const searchFor = (typed: string) => {
    const keyword = typed.trim();
    trackReport({
      event: TrackEventType.Click,
      name: searchTrackName,
      pathId: searchTrackName,
      extra: { has_keyword: keyword !== '' },
    });
    search(keyword);
  };
  const clear = () => {
    setText('');
    searchFor('');
  };

  return (
    <ThemeProvider theme={DARK_THEME}>
      <View style={styles.page}>
        <View style={styles.bar}>
          <PressableExt
            accessibilityRole="button"
            accessibilityLabel="搜索"
            style={styles.button}
            onPress={() => searchFor(text)}
          >
            <Icon name="magnify" size={20} color={colors.textSecondary} />
          </PressableExt>
          <TextInputExt.Native
            style={styles.input}
            accessibilityLabel={placeholder}
            placeholder={placeholder}
            placeholderTextColor={colors.textTertiaryOnLight}
            value={text}
            onChangeText={setText}
            onSubmitEditing={() => searchFor(text)}
            returnKeyType="search"
          />
          {text !== '' && (
            <PressableExt
              accessibilityRole="button"
              accessibilityLabel="清除搜索内容"
              dismissKeyboard={false}
              style={styles.button}
              onPress={clear}
            >
              <Icon name="close-circle" size={18} color={colors.textSecondary} />
            </PressableExt>
          )}
        </View>
        {hint}
        <PaginatedList {...listProps} pagination={pagination} searchKeyword={searchKeyword} />
      </View>
    </ThemeProvider>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    marginHorizontal: 16,
    marginVertical: 8,
    borderRadius: 22,
    backgroundColor: '#2A2A2A',
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    height: 44,
    paddingVertical: 0,
    fontSize: 15,
    color: '#FFFFFF',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
