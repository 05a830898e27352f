import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { Platform, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { useTheme } from '@/ui/theme/useTheme';
import { ROWS_BESIDE_CHOICE, WHEEL_ROW_HEIGHT } from './wheelMetrics';

const REST_MS = 120;

const isWeb = Platform.OS === 'web';
// Makes the wheel stop at a row in a browser, where `snapToInterval` has no effect.
const snapStyle: object = isWeb
  ? { scrollSnapType: 'y mandatory', overscrollBehavior: 'contain' }
  : {};
const snapRowStyle: object = isWeb ? { scrollSnapAlign: 'center' } : {};

type WheelColumnProps = {
  label: string;
  rows: readonly string[];
  index: number;
  /**
   * Called for each row that the user selects. `isNewTurn` is false for the second and later rows
   * of the same turn.
   */
  onIndexChange: (index: number, isNewTurn: boolean) => void;
  disabled: boolean;
};

/** A wheel that selects the row in its middle, even while the user is still turning it. */
export function WheelColumn({ label, rows, index, onIndexChange, disabled }: WheelColumnProps) {
  const wheel = useRef<ScrollViewInstance>(null);
  // A browser ignores `contentOffset` and starts at the first row.
  const offset = useRef(isWeb ? 0 : index * WHEEL_ROW_HEIGHT);
  const [startOffset] = useState({ x: 0, y: offset.current });
  const [passingRow, setPassingRow] = useState(index);
  const [restCount, setRestCount] = useState(0);
  const isHeld = useRef(false);
  const isTurning = useRef(false);
  /** The offset to which the app itself scrolls the wheel. Rows on the way aren't selected. */
  const targetOffset = useRef<number>(undefined);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const selectedRow = useRef(index);
  selectedRow.current = index;

  const moveTo = (row: number, animated: boolean) => {
    const y = row * WHEEL_ROW_HEIGHT;
    // While the wheel is still moving to an earlier target, `offset` may be outdated.
    const isThere = targetOffset.current === undefined && Math.abs(offset.current - y) < 1;
    targetOffset.current = isThere ? undefined : y;
    wheel.current?.scrollTo({ y, animated });
  };

  // Unless the user is turning the wheel, it scrolls to `index`, for example after the caller has
  // refused a row. If the number of rows has changed, it jumps there, because an animation would
  // look like a new selection.
  const knownRowCount = useRef(0);
  useEffect(() => {
    const hasSameRowCount = knownRowCount.current === rows.length;
    knownRowCount.current = rows.length;
    if (!isTurning.current) moveTo(index, hasSameRowCount);
  }, [index, rows.length, restCount]);
  useEffect(() => () => clearTimeout(restTimer.current), []);

  const choose = (row: number, isNewTurn: boolean): boolean => {
    if (disabled || row === selectedRow.current || row < 0 || row >= rows.length) return false;
    selectedRow.current = row;
    onIndexChange(row, isNewTurn);
    return true;
  };
  const follow = (y: number) => {
    offset.current = y;
    const row = Math.min(rows.length - 1, Math.max(0, Math.round(y / WHEEL_ROW_HEIGHT)));
    setPassingRow(row);
    if (targetOffset.current === undefined) {
      if (choose(row, !isTurning.current)) isTurning.current = true;
    } else if (Math.abs(y - targetOffset.current) < 1) {
      targetOffset.current = undefined;
    }
    scheduleRestCheck();
  };
  const selectRow = (row: number) => {
    isTurning.current = false;
    if (!choose(row, true)) return;
    targetOffset.current = row * WHEEL_ROW_HEIGHT;
    scheduleRestCheck();
  };
  const newest = useNewest({ selectRow });
  const pressRow = useCallback((row: number) => newest.current.selectRow(row), []);

  const scheduleRestCheck = () => {
    clearTimeout(restTimer.current);
    restTimer.current = setTimeout(() => {
      if (isHeld.current) return;
      isTurning.current = false;
      setRestCount((count) => count + 1);
    }, REST_MS);
  };
  const clearTargetOffset = () => {
    targetOffset.current = undefined;
  };
  const hold = () => {
    isHeld.current = true;
    clearTargetOffset();
  };
  const release = () => {
    isHeld.current = false;
    scheduleRestCheck();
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
              selectRow(index + (nativeEvent.actionName === 'increment' ? 1 : -1)),
          })}
    >
      <ScrollViewExt
        ref={wheel}
        style={snapStyle}
        contentContainerStyle={styles.rows}
        contentOffset={startOffset}
        onLayout={() => moveTo(index, false)}
        // Android scrolls before it lays out new rows, so the wheel may have stopped at its previous
        // last row.
        onContentSizeChange={() =>
          requestAnimationFrame(() => {
            if (!isTurning.current) moveTo(selectedRow.current, false);
          })
        }
        nestedScrollEnabled
        scrollEnabled={!disabled}
        showsVerticalScrollIndicator={false}
        snapToInterval={WHEEL_ROW_HEIGHT}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
        {...(isWeb
          ? {
              onWheel: clearTargetOffset,
              onTouchStart: hold,
              onTouchEnd: release,
              onTouchCancel: release,
            }
          : {
              onScrollBeginDrag: hold,
              onScrollEndDrag: release,
              // Otherwise, Android's screen reader would stop at each row and turn the wheel with it.
              importantForAccessibility: 'no-hide-descendants',
            })}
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
      // The rows have a fixed height, which would cut off larger text.
      allowFontScaling={false}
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
