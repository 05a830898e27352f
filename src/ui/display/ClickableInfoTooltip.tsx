import { StyleSheet, Text } from 'react-native';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { tooltipColors } from './TooltipBubble';
import { TooltipExt, type TooltipExtProps } from './TooltipExt';

export type ClickableInfoTooltipProps = Pick<
  TooltipExtProps,
  'accessibilityLabel' | 'placement' | 'triggerStyle'
> & {
  text: string;
  iconName?: MaterialIconName;
  iconSize?: number;
  iconColor?: string;
};

export function ClickableInfoTooltip({
  text,
  iconName = 'information-outline',
  iconSize = 18,
  iconColor = tooltipColors.icon,
  ...tooltip
}: ClickableInfoTooltipProps) {
  return (
    <TooltipExt {...tooltip} content={<Text style={styles.text}>{text}</Text>}>
      <Icon name={iconName} size={iconSize} color={iconColor} />
    </TooltipExt>
  );
}

const styles = StyleSheet.create({
  text: { maxWidth: 240, fontSize: 13, lineHeight: 18, color: tooltipColors.text },
});
