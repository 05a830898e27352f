import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PickerCard } from './PickerCard';
import { computeGridCardWidth, PICKER_GRID_GAP, type PickerOption } from './pickerCards';

type CardGridProps<Value extends string | number> = {
  options: readonly PickerOption<Value>[];
  columns?: number;
  disabled: boolean;
  role: 'radio' | 'checkbox';
  isSelected: (value: Value) => boolean;
  onPress: (value: Value) => void;
};

export function CardGrid<Value extends string | number>({
  options,
  columns = 3,
  disabled,
  role,
  isSelected,
  onPress,
}: CardGridProps<Value>) {
  const [gridWidth, setGridWidth] = useState(0);
  const width = useMemo(() => computeGridCardWidth(gridWidth, columns), [gridWidth, columns]);
  return (
    <View
      style={styles.grid}
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.width > 0) setGridWidth(nativeEvent.layout.width);
      }}
    >
      {options.map((option) => (
        <PickerCard
          key={option.value}
          option={option}
          selected={isSelected(option.value)}
          disabled={disabled}
          onPress={() => onPress(option.value)}
          size="small"
          role={role}
          style={width > 0 && { width }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    // On a phone, cards that are stretched in a wrapping row would lose their aspect ratio.
    alignItems: 'flex-start',
    gap: PICKER_GRID_GAP,
    width: '100%',
  },
});
