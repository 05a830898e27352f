import { memo } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const ActivityIndicatorExt = memo(function ActivityIndicatorExt({
  size = 'small',
  color = CURRENT_THEME.colors.primary,
  ...rest
}: ActivityIndicatorProps) {
  return <ActivityIndicator {...rest} size={size} color={color} />;
});
