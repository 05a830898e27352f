import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type ChipSingleSelectGroupProps<Value> = {
  options: readonly { value: Value; label: string }[];
  value?: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
  /** The name used in click analytics; null turns them off. */
  trackName?: string | null;
  /** Gives chips with short labels the same width. */
  hasWideChips?: boolean;
};

/** Lets the user pick one option. A choice can't be cleared, so "none" has to be an option. */
export function ChipSingleSelectGroup<Value extends string | number>({
  options,
  value,
  onChange,
  disabled = false,
  trackName = '切换单选项',
  hasWideChips = false,
}: ChipSingleSelectGroupProps<Value>) {
  return (
    <View style={[creationFormSharedStyles.chipRow, hasWideChips && styles.wideRow]}>
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <TrackReport
            key={option.value}
            name={trackName ?? ''}
            enabled={trackName !== null}
            event={TrackEventType.Click}
          >
            <PressableExt
              accessibilityLabel={option.label}
              accessibilityState={{ selected }}
              disabled={disabled}
              hitSlop={6}
              onPress={() => !selected && onChange(option.value)}
              style={[
                creationFormSharedStyles.chip,
                hasWideChips && styles.wideChip,
                selected && creationFormSharedStyles.chipSelected,
              ]}
            >
              <Text
                style={[
                  creationFormSharedStyles.chipText,
                  selected && creationFormSharedStyles.chipTextSelected,
                ]}
              >
                {option.label}
              </Text>
            </PressableExt>
          </TrackReport>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ wideRow: { gap: 10 }, wideChip: { minWidth: 72 } });
