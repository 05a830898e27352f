import { Text, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { messageSnackbarStyles as styles } from './messageSnackbarStyles';
import { MESSAGE_DISPLAY_INFOS } from './toastLooks';
import type { ToastMessageInfo } from './useMessageStore';

type ToastContentProps = { info: ToastMessageInfo; isFlat: boolean; onClose: () => void };

export function ToastContent({ info, isFlat, onClose }: ToastContentProps) {
  const { textColor, icon } = MESSAGE_DISPLAY_INFOS[info.type];
  return (
    <View style={[styles.row, isFlat && styles.flatRow]}>
      {icon.name ? (
        <Icon name={icon.name} size={icon.size} color={icon.color} />
      ) : (
        <ActivityIndicatorExt color={icon.color} />
      )}
      <Text style={[styles.text, { color: textColor }]}>{info.message}</Text>
      {info.showDismiss !== false && (
        <PressableExt
          accessibilityLabel="关闭"
          dismissKeyboard={false}
          hitSlop={8}
          onPress={onClose}
        >
          <Icon name="close" size={16} color={textColor} />
        </PressableExt>
      )}
    </View>
  );
}

export function NotificationToastContent({ info }: Pick<ToastContentProps, 'info'>) {
  return (
    <View style={styles.row}>
      <View style={styles.notificationIcon} testID="system-notification-icon">
        <Icon family="glyph" name="notification" size={36} color="#111111" />
      </View>
      <View style={styles.notificationTexts}>
        <Text numberOfLines={1} style={styles.notificationTitle}>
          {info.title}
        </Text>
        <Text numberOfLines={2} style={styles.notificationText}>
          {info.message || info.title}
        </Text>
      </View>
      {info.created_at !== undefined && (
        <RelativeTime
          timestamp={info.created_at}
          locale="zh"
          showAbsoluteDate={false}
          numberOfLines={1}
          style={styles.notificationTime}
        />
      )}
    </View>
  );
}
