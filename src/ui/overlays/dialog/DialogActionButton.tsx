import { Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { styles } from './dialogStyles';

type DialogActionButtonProps = {
  label: string;
  variant: 'confirm' | 'destructive' | 'warning' | 'cancel';
  isDark: boolean;
  disabled?: boolean;
  isBusy?: boolean;
  isCountingDown?: boolean;
  onPress: () => void;
};

const VARIANT_STYLES = {
  confirm: styles.actionBtnTextConfirm,
  destructive: styles.actionBtnTextDestructive,
  warning: styles.actionBtnTextWarning,
  cancel: styles.actionBtnTextCancel,
};

export function DialogActionButton({
  label,
  variant,
  isDark,
  disabled = false,
  isBusy = false,
  isCountingDown = false,
  onPress,
}: DialogActionButtonProps) {
  const isDestructive = variant === 'destructive';
  return (
    <TrackReport name={`对话框按钮:${label}`} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        disabled={disabled}
        loading={isBusy}
        loadingColor={
          isDestructive ? styles.actionBtnTextDestructive.color : CURRENT_THEME.colors.success
        }
        onPress={onPress}
        style={({ pressed }) => [
          styles.actionBtn,
          pressed && (isDark ? styles.actionBtnPressedDark : styles.actionBtnPressed),
        ]}
      >
        <Text
          numberOfLines={1}
          style={[
            styles.actionBtnText,
            VARIANT_STYLES[variant],
            isDark && variant === 'cancel' && styles.actionBtnTextCancelDark,
            disabled && !isCountingDown && styles.actionBtnTextDisabled,
            disabled && isDark && styles.actionBtnTextDisabledDark,
            isCountingDown && styles.actionBtnTextCountdown,
            isCountingDown && isDark && styles.actionBtnTextCountdownDark,
          ]}
        >
          {label}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}
