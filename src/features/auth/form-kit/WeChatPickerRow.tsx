import { memo } from 'react';
import { Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { type FormRowVariant, formRowStyles as styles } from './formRowStyles';

type WeChatPickerRowProps = {
  variant?: FormRowVariant;
  label: string;
  value: string;
  onPress: () => void;
};

export const WeChatPickerRow = memo(function WeChatPickerRow({
  variant = 'auth',
  label,
  value,
  onPress,
}: WeChatPickerRowProps) {
  return (
    <TrackReport name={`选择:${label}`} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={`${T(label)} ${value}`}
        onPress={onPress}
        style={({ pressed }) => [styles.row, styles[variant], pressed && styles.pressed]}
      >
        <Text style={styles.label}>{T(label)}</Text>
        <Text style={styles.value} numberOfLines={1}>
          {value}
        </Text>
        <Icon name="chevron-right" size={22} color={CURRENT_THEME.colors.textHintOnLight} />
      </PressableExt>
    </TrackReport>
  );
});
