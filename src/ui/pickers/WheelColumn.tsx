import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { Platform, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useNewest } from '@/ui/controls/useNewest';
import { useTheme } from '@/ui/theme/useTheme';
import { ROWS_BESIDE_CHOICE, WHEEL_ROW_HEIGHT } from './wheelMetrics';

const REST_MS = 120;

const isWeb = Platform.OS === 'web';
// The toolkit's own snapping works on phones only.
const snapStyle: object = isWeb
  ? { scrollSnapType: 'y mandatory', overscrollBehavior: 'contain' }
  : {};
const snapRowStyle: object = isWeb ? { scrollSnapAlign: 'center' } : {};

type WheelColumnProps = {
  label: string;
  rows: readonly string[];
  index: number;
  onIndexChange: (index: number) => void;
  disabled: boolean;
};

/** A wheel that follows the finger and reports the row on which it comes to rest. */
export function WheelColumn({ label, rows, index, onIndexChange, disabled }: WheelColumnProps) {
  const wheel = useRef<ScrollViewInstance>(null);
  const offset = useRef(index * WHEEL_ROW_HEIGHT);
  const [startOffset] = useState({ x: 0, y: offset.current });
  const [passingRow, setPassingRow] = useState(index);
  const [restCount, setRestCount] = useState(0);
  const isHeld = useRef(false);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const moveTo = (row: number, animated: boolean) =>
    wheel.current?.scrollTo({ y: row * WHEEL_ROW_HEIGHT, animated });

  // The caller's value wins over the wheel, also when it refuses a row. Where the rows themselves
  // have changed, the same choice lies elsewhere, and turning there would look like another one.
  const knownRowCount = useRef(rows.length);
  useEffect(() => {
    const isSameWheel = knownRowCount.current === rows.length;
    knownRowCount.current = rows.length;
    if (Math.abs(offset.current - index * WHEEL_ROW_HEIGHT) >= 1) moveTo(index, isSameWheel);
  }, [index, rows.length, restCount]);
  useEffect(() => () => clearTimeout(restTimer.current), []);

  const rowAt = (y: number) =>
    Math.min(rows.length - 1, Math.max(0, Math.round(y / WHEEL_ROW_HEIGHT)));
  const choose = (row: number) => {
    if (!disabled && row !== index && row >= 0 && row < rows.length) onIndexChange(row);
  };
  const rest = () => {
    if (isHeld.current) return;
    choose(rowAt(offset.current));
    setRestCount((count) => count + 1);
  };
  const newest = useNewest({ choose, rest });
  const pressRow = useCallback((row: number) => newest.current.choose(row), []);

  const awaitRest = () => {
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => newest.current.rest(), REST_MS);
  };
  const hold = () => {
    isHeld.current = true;
  };
  const release = () => {
    isHeld.current = false;
    awaitRest();
  };

  return (
    <View
      style={styles.column}
      accessibilityLabel={label}
      {...(isWeb
        ? { role: 'group' }
        : {
            accessible: true,
            accessibilityRole: 'adjustable',
            accessibilityValue: { text: rows[index] },
            accessibilityState: { disabled },
            accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
            onAccessibilityAction: ({ nativeEvent }) =>
              choose(index + (nativeEvent.actionName === 'increment' ? 1 : -1)),
          })}
    >
      <ScrollViewExt
        ref={wheel}
        style={snapStyle}
        contentContainerStyle={styles.rows}
        contentOffset={startOffset}
        onLayout={() => moveTo(index, false)}
        nestedScrollEnabled
        scrollEnabled={!disabled}
        showsVerticalScrollIndicator={false}
        snapToInterval={WHEEL_ROW_HEIGHT}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          setPassingRow(rowAt(offset.current));
          awaitRest();
        }}
        {...(isWeb
          ? { onTouchStart: hold, onTouchEnd: release, onTouchCancel: release }
          : { onScrollBeginDrag: hold, onScrollEndDrag: release })}
      >
        {rows.map((text, row) => (
          <WheelRow
            key={text}
            text={text}
            row={row}
            distance={Math.min(ROWS_BESIDE_CHOICE, Math.abs(row - passingRow))}
            onPress={pressRow}
          />
        ))}
      </ScrollViewExt>
    </View>
  );
}

type WheelRowProps = {
  text: string;
  row: number;
  distance: number;
  onPress: (row: number) => void;
};

const WheelRow = memo(function WheelRow({ text, row, distance, onPress }: WheelRowProps) {
  const { colors } = useTheme();
  return (
    <Text
      style={[
        styles.row,
        snapRowStyle,
        distance === 0
          ? [styles.chosenRow, { color: colors.onSurface }]
          : { color: colors.onSurfaceVariant, opacity: distance === 1 ? 1 : 0.6 },
      ]}
      onPress={() => onPress(row)}
      suppressHighlighting
    >
      {text}
    </Text>
  );
});

const styles = StyleSheet.create({
  column: { flex: 1 },
  rows: { paddingVertical: ROWS_BESIDE_CHOICE * WHEEL_ROW_HEIGHT },
  row: {
    height: WHEEL_ROW_HEIGHT,
    lineHeight: WHEEL_ROW_HEIGHT,
    fontSize: 17,
    textAlign: 'center',
  },
  chosenRow: { fontSize: 20, fontWeight: '600' },
});
