import { useEffect, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { ART_STYLE_PREVIEW, type ArtStyle } from '@/shared/generation/art-styles';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { ArtStyleTile } from '@/ui/pickers/ArtStyleTile';
import { useTheme } from '@/ui/theme/useTheme';

type ArtStyleRowProps = {
  artStyle: ArtStyle;
  disabled: boolean;
  onSelect: (styleId: string) => void;
  onMorePress: () => void;
};

const TILE_WIDTH = 76;
const THUMB_SIZE = 72;

/** A row with a few art styles and a button that opens the full list. */
export function ArtStyleRow({ artStyle, disabled, onSelect, onMorePress }: ArtStyleRowProps) {
  const { colors } = useTheme();
  const isExtra = !ART_STYLE_PREVIEW.includes(artStyle);
  const shown = isExtra ? [artStyle, ...ART_STYLE_PREVIEW] : ART_STYLE_PREVIEW;
  const row = useRef<ScrollViewInstance>(null);
  useEffect(() => {
    // Scrolls to a style from the full list, which is added at the start of the row.
    if (isExtra) row.current?.scrollTo({ x: 0, animated: false });
  }, [isExtra, artStyle]);
  return (
    <>
      <ScrollViewExt
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={[styles.scroller, disabled && styles.locked]}
        contentContainerStyle={styles.row}
      >
        {shown.map((style) => (
          <ArtStyleTile
            key={style.id}
            artStyle={style}
            width={TILE_WIDTH}
            thumbSize={THUMB_SIZE}
            isSelected={style.id === artStyle.id}
            disabled={disabled}
            onSelect={onSelect}
          />
        ))}
        <PressableExt
          accessibilityLabel="更多风格"
          disabled={disabled}
          onPress={onMorePress}
          style={styles.more}
        >
          <View style={[styles.moreBox, { backgroundColor: colors.surface }]}>
            <Icon name="view-grid-outline" size={26} color={colors.textSecondaryOnLight} />
          </View>
          <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>更多</Text>
        </PressableExt>
      </ScrollViewExt>
      <View style={styles.chosen}>
        <Text style={[styles.chosenText, { color: colors.textSecondaryOnLight }]}>
          已选：{artStyle.label}
        </Text>
        <Icon name="check-circle" size={16} color={colors.primary} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // The row extends to the edges of the page, where the tiles scroll out of view.
  scroller: { flexGrow: 0, marginHorizontal: -16 },
  locked: { opacity: 0.5 },
  row: { gap: 12, paddingHorizontal: 16 },
  more: { width: TILE_WIDTH, alignItems: 'center', gap: 4 },
  moreBox: {
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: 12, lineHeight: 18 },
  chosen: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  chosenText: { fontSize: 13, lineHeight: 20 },
});
