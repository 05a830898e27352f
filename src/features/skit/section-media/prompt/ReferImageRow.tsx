import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { useTheme } from '@/ui/theme/useTheme';

type ReferImageRowProps = {
  images: readonly string[];
  /** Called with the index of the image to replace, or with `images.length` to add one. */
  onChoose: (place: number) => void;
  onRemove: (place: number) => void;
};

export function ReferImageRow({ images, onChoose, onRemove }: ReferImageRowProps) {
  const { colors } = useTheme();
  return (
    <ScrollViewExt
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {images.map((address, place) => (
        // The key includes the index, because the same image may appear twice.
        // biome-ignore lint/suspicious/noArrayIndexKey: the tiles have no state
        <View key={`${place}:${address}`}>
          <PressableExt accessibilityLabel="更换参考图" onPress={() => onChoose(place)}>
            <ImageExt uri={address} contentFit="cover" style={styles.tile} />
          </PressableExt>
          <PressableExt
            accessibilityLabel="移除参考图"
            hitSlop={10}
            onPress={() => onRemove(place)}
            style={styles.remove}
          >
            <Icon name="close" size={14} color="#FFFFFF" />
          </PressableExt>
        </View>
      ))}
      <PressableExt
        accessibilityLabel="添加参考图"
        onPress={() => onChoose(images.length)}
        style={[styles.tile, styles.add, { borderColor: colors.outline }]}
      >
        <Icon name="plus" size={28} color={colors.onSurfaceVariant} />
      </PressableExt>
      <DoubleTapShield key={images.length} />
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({
  // Lets the row scroll to the edges of the sheet.
  scroller: { marginHorizontal: -16, flexGrow: 0 },
  // Leaves room at the top for the remove buttons, which extend beyond the images.
  row: { gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  tile: { width: 72, height: 72, borderRadius: 8 },
  add: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed' },
  remove: {
    position: 'absolute',
    top: -8,
    right: -8,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.72)',
  },
});
