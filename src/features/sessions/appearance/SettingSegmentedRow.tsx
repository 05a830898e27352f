import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { PressableExt } from '@/ui/controls/PressableExt';
import { getContentScalePickerStyles } from './contentScalePickerStyles';

type SettingSegmentedRowProps<Value extends string> = {
  label: string;
  value: Value;
  options: readonly {
    value: Value;
    label: string;
    leading?: ReactNode;
    style?: StyleProp<ViewStyle>;
  }[];
  onChange: (value: Value) => void;
  showBottomBorder?: boolean;
  /**
   * The name used in analytics. `trackExtraKey` names the extra field that contains the option's
   * value.
   */
  trackName?: string;
  trackExtraKey?: string;
  theme?: ColorTone;
  disabled?: boolean;
  padded?: boolean;
};

/** Extends the touch area to the recommended 44 points, because the buttons are smaller. */
const TOUCH_SLOP = { top: 5, bottom: 5 };

/** A setting with only a few values, which are all visible at once. */
export function SettingSegmentedRow<Value extends string>({
  label,
  value,
  options,
  onChange,
  showBottomBorder = true,
  trackName,
  trackExtraKey,
  theme = ColorTone.Dark,
  disabled = false,
  padded = false,
}: SettingSegmentedRowProps<Value>) {
  const styles = getContentScalePickerStyles(theme);
  return (
    <View style={[styles.row, padded && styles.padded, showBottomBorder && styles.bottomBorder]}>
      <Text style={styles.title}>{label}</Text>
      <View style={styles.options}>
        {options.map((option) => {
          const isChosen = option.value === value;
          return (
            <TrackReport
              key={option.value}
              name={trackName ?? label}
              enabled={trackName !== undefined}
              exposeKey={option.value}
              event={[TrackEventType.Expose, TrackEventType.Click]}
              extra={trackExtraKey ? { [trackExtraKey]: option.value } : undefined}
            >
              <PressableExt
                accessibilityLabel={`${label}${option.label}`}
                accessibilityState={{ selected: isChosen }}
                disabled={disabled}
                hitSlop={TOUCH_SLOP}
                onPress={() => {
                  if (!isChosen) onChange(option.value);
                }}
                style={({ pressed }) => [
                  styles.option,
                  option.style,
                  isChosen && styles.chosenOption,
                  pressed && styles.pressed,
                ]}
              >
                {option.leading}
                <Text numberOfLines={1} style={[styles.label, isChosen && styles.chosenLabel]}>
                  {option.label}
                </Text>
              </PressableExt>
            </TrackReport>
          );
        })}
      </View>
    </View>
  );
}
