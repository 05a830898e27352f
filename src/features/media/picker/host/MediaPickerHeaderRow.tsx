import type { ReactNode } from 'react';
import { View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

type MediaPickerHeaderRowProps = {
  icon?: MaterialIconName;
  label?: string;
  trackName?: string;
  onClose: () => void;
  center: ReactNode;
};

export function MediaPickerHeaderRow({
  icon = 'close',
  label = '关闭',
  trackName = '关闭媒体选择器',
  onClose,
  center,
}: MediaPickerHeaderRowProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.header, { borderColor: colors.divider }]}>
      <TrackReport name={trackName} event={TrackEventType.Click}>
        <PressableExt accessibilityLabel={label} onPress={onClose} style={styles.headerButton}>
          <Icon name={icon} size={26} />
        </PressableExt>
      </TrackReport>
      <View style={styles.headerCenter}>{center}</View>
      <View style={styles.headerButton} />
    </View>
  );
}
