import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from './Icon';
import { PressableExt } from './PressableExt';

type AppCheckboxProps = {
  checked: boolean;
  disabled?: boolean;
  onPress: () => void;
  accessibilityLabel?: string;
  color?: string;
  uncheckedColor?: string;
};

export function AppCheckbox({
  checked,
  disabled = false,
  onPress,
  accessibilityLabel,
  color = '#22c55e',
  uncheckedColor = '#a0a6ad',
}: AppCheckboxProps) {
  return (
    <TrackReport name={accessibilityLabel ?? '切换复选项'} event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="checkbox"
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ checked }}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [styles.box, (pressed || disabled) && styles.faded]}
      >
        <Icon
          name={checked ? 'checkbox-marked' : 'checkbox-blank-outline'}
          size={24}
          color={checked ? color : uncheckedColor}
        />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  box: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.6 },
});
