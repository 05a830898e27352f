import { StyleSheet, useWindowDimensions } from 'react-native';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { LibraryAssetCard } from './LibraryAssetCard';

const LIBRARY_GRID_PAD_H = 16;
const LIBRARY_GRID_GAP = 12;

type LibraryGridProps = {
  items: readonly CreationMediaItem[];
  onChoose: (item: CreationMediaItem) => void;
};

export function LibraryGrid({ items, onChoose }: LibraryGridProps) {
  const { width: windowWidth } = useWindowDimensions();
  const width = (windowWidth - 2 * LIBRARY_GRID_PAD_H - LIBRARY_GRID_GAP) / 2;
  const rowHeight = width / STANDING_PORTRAIT_ASPECT_RATIO + LIBRARY_GRID_GAP;
  return (
    <FlatListExt
      data={items}
      numColumns={2}
      keyExtractor={({ media_id }) => media_id}
      getItemLayout={(_, row) => ({ index: row, length: rowHeight, offset: row * rowHeight })}
      renderItem={({ item }) => <LibraryAssetCard item={item} width={width} onChoose={onChoose} />}
      columnWrapperStyle={styles.row}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
    />
  );
}

const styles = StyleSheet.create({
  // The gap below a row is padding inside the row, because `getItemLayout` includes it in the row
  // height.
  row: { gap: LIBRARY_GRID_GAP, paddingBottom: LIBRARY_GRID_GAP },
  content: { paddingHorizontal: LIBRARY_GRID_PAD_H },
});
