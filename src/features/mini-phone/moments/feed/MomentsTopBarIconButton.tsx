import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { TOP_BAR_COVER_CHIP_STYLE, TOP_BAR_ICON_BUTTON_STYLE, topBarIconColor } from './topBar';

type MomentsTopBarIconButtonProps = {
  icon: MaterialIconName;
  isOnCover: boolean;
  onPress: () => void;
  accessibilityLabel: string;
  disabled?: boolean;
};

export function MomentsTopBarIconButton({
  icon,
  isOnCover,
  onPress,
  accessibilityLabel,
  disabled = false,
}: MomentsTopBarIconButtonProps) {
  return (
    <TrackReport name={accessibilityLabel} event={TrackEventType.Click}>
      <TouchableOpacityExt
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ disabled }}
        disabled={disabled}
        activeOpacity={0.7}
        hitSlop={2}
        onPress={onPress}
        style={[
          TOP_BAR_ICON_BUTTON_STYLE,
          styles.button,
          isOnCover && TOP_BAR_COVER_CHIP_STYLE,
          disabled && styles.disabled,
        ]}
      >
        <Icon name={icon} size={22} color={topBarIconColor(isOnCover)} />
      </TouchableOpacityExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.45 },
});
