import { Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerSendButtonProps = {
  label: string;
  trackName: string;
  disabled: boolean;
  onPress: () => void;
};

export function MediaPickerSendButton({
  label,
  trackName,
  disabled,
  onPress,
}: MediaPickerSendButtonProps) {
  const { colors } = useTheme();
  const uploading = useMediaPickerStore((state) => state.uploading !== null);
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        disabled={disabled}
        loading={uploading}
        loadingColor={colors.onSurface}
        onPress={onPress}
        style={[
          styles.send,
          {
            backgroundColor: disabled || uploading ? colors.surfaceElevated : colors.primary,
          },
        ]}
      >
        <Text
          style={[
            styles.sendText,
            { color: disabled ? colors.textTertiaryOnLight : colors.onPrimary },
          ]}
        >
          {label}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}
