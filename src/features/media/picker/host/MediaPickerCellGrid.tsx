import { FlatListExt, type FlatListExtProps } from '@/ui/list/FlatListExt';
import { MEDIA_PICKER_COLS } from '../constants';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

/** The grid of square cells, used for the photo library and for links. */
export function MediaPickerCellGrid<Row extends { id: string }>(props: FlatListExtProps<Row>) {
  return (
    <FlatListExt
      numColumns={MEDIA_PICKER_COLS}
      keyExtractor={({ id }) => id}
      columnWrapperStyle={styles.gridRow}
      contentContainerStyle={styles.grid}
      {...props}
    />
  );
}
