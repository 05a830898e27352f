import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StickerLibraryItem, StickerTag } from '@/shared/creation/stickers';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { SearchBar } from '@/ui/controls/SearchBar';
import { EmptyState } from '@/ui/display/EmptyState';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { LibraryStickerListRow } from './LibraryStickerListRow';
import { TagChip } from './TagChip';
import type { useStickerSearch } from './useStickerSearch';

type StickerLibraryContentProps = {
  search: ReturnType<typeof useStickerSearch>;
  tags: StickerTag[];
  pickedIds: ReadonlySet<string>;
  disabled: boolean;
  onTogglePick: (item: StickerLibraryItem) => void;
};

export function StickerLibraryContent({
  search,
  tags,
  pickedIds,
  disabled,
  onTogglePick,
}: StickerLibraryContentProps) {
  const { colors } = useTheme();
  const { tagId, setTagId, items, isSearching } = search;

  const isActiveFilter = (tag: StickerTag) => String(tag.tag_id) === tagId;
  // A stable callback, so that typing a search text doesn't re-render the rows.
  const filterByName = useCallback(
    (name: string) => {
      const tag = tags.find((known) => known.name === name.trim());
      if (tag) setTagId(String(tag.tag_id));
      else message.info('未找到该标签');
    },
    [tags],
  );
  const isTagFilterActive = useCallback(
    (name: string) => tags.some((tag) => tag.name === name.trim() && isActiveFilter(tag)),
    [tags, tagId],
  );

  return (
    <>
      <SearchBar
        placeholder="搜索表情画面描述"
        value={search.keywords}
        onChangeText={search.setKeywords}
        editable={!disabled}
        style={styles.search}
      />
      <View>
        <ScrollViewExt
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.filters}
        >
          <TagChip
            name="全部"
            selected={tagId === null}
            trackName="按表情标签筛选"
            onPress={() => setTagId(null)}
          />
          {tags.map((tag) => (
            <TagChip
              key={tag.tag_id}
              name={tag.name}
              selected={isActiveFilter(tag)}
              trackName="按表情标签筛选"
              onPress={() => setTagId(isActiveFilter(tag) ? null : String(tag.tag_id))}
            />
          ))}
        </ScrollViewExt>
      </View>
      <View style={styles.results}>
        {items && items.length > 0 && (
          <FlatListExt
            data={items}
            keyExtractor={(item) => String(item.media_id)}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => (
              <LibraryStickerListRow
                item={item}
                disabled={disabled}
                picked={pickedIds.has(String(item.media_id))}
                isTagFilterActive={isTagFilterActive}
                onFilterByTagName={filterByName}
                onTogglePick={onTogglePick}
              />
            )}
          />
        )}
        {items?.length === 0 && !isSearching && (
          <EmptyState icon="sticker-emoji" text="暂无匹配表情～" />
        )}
        {!items && !isSearching && <LoadFailure text="表情加载失败" onRetry={search.search} />}
        {isSearching && (
          <View style={styles.waiting}>
            <LateSpinner size="large" color={colors.onSurface} />
          </View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: 16 },
  filters: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  results: { flex: 1 },
  list: { paddingHorizontal: 16, paddingBottom: 24 },
  /** Shows the spinner over the previous results, which stay visible until the new ones arrive. */
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
