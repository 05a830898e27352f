import { StyleSheet, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { vs } from '@/ui/theme/visualScale';

export const HEART_CELL = 2;
export const HEART_ROWS = 7;
export const HEART_COLS = 8;

/** Indexes into `CELL_COLORS`; 0 is an empty cell. */
const HEART_MAP = [
  [0, 1, 1, 0, 0, 1, 1, 0],
  [1, 3, 2, 1, 1, 2, 2, 1],
  [1, 2, 2, 2, 2, 2, 2, 1],
  [1, 2, 2, 2, 2, 2, 2, 1],
  [0, 1, 2, 2, 2, 2, 1, 0],
  [0, 0, 1, 2, 2, 1, 0, 0],
  [0, 0, 0, 1, 1, 0, 0, 0],
];
const CELL_COLORS = [undefined, '#1a1a1a', CURRENT_THEME.colors.primary, '#ffffff'];

const PIXELS = HEART_MAP.flatMap((cells, row) =>
  cells.map((cell, column) => ({ row, column, color: CELL_COLORS[cell] })),
).filter(({ color }) => color !== undefined);

export function PixelHeart({ cellSize = HEART_CELL }: { cellSize?: number }) {
  const size = vs(cellSize);
  return (
    <View style={[styles.heart, { width: HEART_COLS * size, height: HEART_ROWS * size }]}>
      {PIXELS.map(({ row, column, color }) => (
        <View
          key={`${row}:${column}`}
          style={{
            position: 'absolute',
            top: row * size,
            left: column * size,
            width: size,
            height: size,
            backgroundColor: color,
          }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ heart: { pointerEvents: 'none' } });
