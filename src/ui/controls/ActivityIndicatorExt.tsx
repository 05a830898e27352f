import { memo } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export const ActivityIndicatorExt = memo(function ActivityIndicatorExt({
  size = 'small',
  color,
  ...rest
}: ActivityIndicatorProps) {
  const { colors } = useTheme();
  return <ActivityIndicator {...rest} size={size} color={color ?? colors.primary} />;
});
