import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type ChipSingleSelectGroupProps<Value> = {
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
  /** Presses are recorded. */
  isTracked?: boolean;
};

/** One of a few choices; "none" has to be a choice of its own. */
export function ChipSingleSelectGroup<Value extends string | number>({
  options,
  value,
  onChange,
  disabled = false,
  isTracked = true,
}: ChipSingleSelectGroupProps<Value>) {
  return (
    <View style={creationFormSharedStyles.chipRow}>
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <TrackReport
            key={option.value}
            name="切换单选项"
            enabled={isTracked}
            event={TrackEventType.Click}
          >
            <PressableExt
              accessibilityRole="button"
              accessibilityLabel={option.label}
              accessibilityState={{ selected, disabled }}
              disabled={disabled}
              hitSlop={6}
              onPress={() => !selected && onChange(option.value)}
              style={[
                creationFormSharedStyles.chip,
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
