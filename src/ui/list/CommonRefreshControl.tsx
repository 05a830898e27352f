import { RefreshControl, type RefreshControlProps } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { useTheme } from '@/ui/theme/useTheme';
import { useRefreshing } from './useRefreshing';

export type CommonRefreshControlProps = Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> & {
  /** The spinner stays until it has finished. */
  onRefresh: () => unknown;
};

export function CommonRefreshControl({ onRefresh, ...rest }: CommonRefreshControlProps) {
  const { colors } = useTheme();
  const [refreshing, refresh] = useRefreshing(onRefresh);
  return (
    <RefreshControl
      title={T('下拉刷新')}
      colors={[colors.primary]}
      progressBackgroundColor={colors.surfaceElevated}
      {...rest}
      refreshing={refreshing}
      onRefresh={refresh}
    />
  );
}
