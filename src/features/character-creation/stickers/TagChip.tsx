import { StyleSheet, Text } from 'react-native';
import {
  CHIP_SLOP,
  creationFormSharedStyles,
} from '@/features/creation-kit/form/creationFormSharedStyles';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';

type TagChipProps = {
  name: string;
  selected: boolean;
  disabled?: boolean;
  trackName: string;
  onPress: () => void;
};

export function TagChip({ name, selected, disabled = false, trackName, onPress }: TagChipProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={name}
        accessibilityState={{ selected }}
        disabled={disabled}
        hitSlop={CHIP_SLOP}
        dismissKeyboard={false}
        onPress={onPress}
        style={({ pressed }) => [
          creationFormSharedStyles.chip,
          selected && creationFormSharedStyles.chipSelected,
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <Text
          style={[
            creationFormSharedStyles.chipText,
            selected && creationFormSharedStyles.chipTextSelected,
          ]}
        >
          {name}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 }, disabled: { opacity: 0.4 } });
