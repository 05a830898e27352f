import { FlatListExt, type FlatListExtProps } from '@/ui/list/FlatListExt';
import { MEDIA_PICKER_COLS } from '../constants';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

/** The square cells of the library and of the links. */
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
