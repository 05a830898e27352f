import { useCallback } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ArtStyle } from '@/shared/generation/art-styles';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { FlatListExt } from '@/ui/list/FlatListExt';
import { BottomSheetFrame } from '@/ui/overlays/BottomSheetFrame';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { useTheme } from '@/ui/theme/useTheme';
import { ArtStyleTile } from './ArtStyleTile';

type StylePickerSheetProps = {
  visible: boolean;
  selectedId: string;
  stylesList: readonly ArtStyle[];
  onSelect: (styleId: string) => void;
  onClose: () => void;
  /** Whether the picker is part of the caller's own sheet. */
  embedded?: boolean;
  hideHeader?: boolean;
};

const COLUMNS = 4;
const SIDE_PADDING = 12;
const COLUMN_GAP = 8;

/** Lets the user choose an art style. */
export function StylePickerSheet({ embedded = false, ...props }: StylePickerSheetProps) {
  const { visible, hideHeader = false, onClose } = props;
  if (!embedded) return <StylePickerLayer {...props} />;
  return (
    visible && (
      <View style={styles.embedded}>
        {!hideHeader && <SheetHeader onClose={onClose} />}
        <StyleGrid {...props} />
      </View>
    )
  );
}

function StylePickerLayer({ hideHeader, ...props }: Omit<StylePickerSheetProps, 'embedded'>) {
  const { visible, onClose } = props;
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const { rendered } = useExitTransition(visible || null);
  useBackKey(visible, onClose);
  return (
    rendered && (
      <OverlayPortal>
        <BottomSheetFrame
          isOpen={visible}
          onDismiss={onClose}
          style={[
            styles.sheet,
            { backgroundColor: colors.surface, paddingBottom: Math.max(insets.bottom, 16) },
          ]}
          header={
            <>
              <View style={[styles.handle, { backgroundColor: colors.textPlaceholder }]} />
              {!hideHeader && <SheetHeader onClose={onClose} />}
            </>
          }
        >
          <StyleGrid {...props} />
        </BottomSheetFrame>
      </OverlayPortal>
    )
  );
}

function SheetHeader({ onClose }: { onClose: () => void }) {
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <View style={styles.headerSide} />
      <Text accessibilityRole="header" style={[styles.title, { color: colors.onSurface }]}>
        选择风格
      </Text>
      <PressableExt accessibilityLabel="关闭" onPress={onClose} style={styles.headerSide}>
        <Icon name="close" size={22} />
      </PressableExt>
    </View>
  );
}

type StyleGridProps = Pick<
  StylePickerSheetProps,
  'selectedId' | 'stylesList' | 'onSelect' | 'onClose'
>;

function StyleGrid({ selectedId, stylesList, onSelect, onClose }: StyleGridProps) {
  const window = useWindowDimensions();
  const cellWidth = (window.width - 2 * SIDE_PADDING - (COLUMNS - 1) * COLUMN_GAP) / COLUMNS;
  const newest = useNewest({ onSelect, onClose });
  const choose = useCallback((styleId: string) => {
    newest.current.onSelect(styleId);
    newest.current.onClose();
  }, []);
  return (
    <FlatListExt
      data={stylesList}
      extraData={selectedId}
      keyExtractor={({ id }) => id}
      numColumns={COLUMNS}
      initialNumToRender={8}
      columnWrapperStyle={styles.row}
      contentContainerStyle={styles.grid}
      renderItem={({ item }) => (
        <ArtStyleTile
          artStyle={item}
          width={cellWidth}
          thumbSize={cellWidth}
          isSelected={item.id === selectedId}
          onSelect={choose}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  embedded: { flexShrink: 1, minHeight: 280 },
  sheet: { maxHeight: '82%' },
  handle: { alignSelf: 'center', width: 36, height: 4, marginTop: 8, borderRadius: 2 },
  header: { flexDirection: 'row', alignItems: 'center', height: 48, paddingHorizontal: 4 },
  headerSide: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontSize: 17, fontWeight: '600', textAlign: 'center' },
  grid: { gap: 14, paddingHorizontal: SIDE_PADDING, paddingVertical: 8 },
  row: { gap: COLUMN_GAP },
});
