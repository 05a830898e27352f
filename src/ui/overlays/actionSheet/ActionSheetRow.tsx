import { Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import type { lightStyles } from './actionSheetStyles';
import type { ActionSheetOption } from './useActionSheetStore';

type ActionSheetRowProps = {
  option: ActionSheetOption;
  styles: typeof lightStyles;
  isFirst: boolean;
  onPress: () => void;
};

export function ActionSheetRow({ option, styles, isFirst, onPress }: ActionSheetRowProps) {
  const { label, icon, disabled, destructive, emphasized, labelColor } = option;
  const emphasis = destructive ? styles.destructiveLabel : emphasized && styles.emphasizedLabel;
  const { color } = { ...styles.label, ...emphasis, ...(labelColor && { color: labelColor }) };
  return (
    <TrackReport name={`操作项:${label}`} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.row,
          !isFirst && styles.rowBelow,
          pressed && styles.pressedRow,
          disabled && styles.disabledRow,
        ]}
      >
        {icon && <Icon name={icon} size={22} color={color} />}
        <Text style={[styles.label, emphasis, { color }]}>{label}</Text>
      </PressableExt>
    </TrackReport>
  );
}
