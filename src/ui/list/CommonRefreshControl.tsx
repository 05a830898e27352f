import { RefreshControl, type RefreshControlProps } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { useRefreshing } from './useRefreshing';

export type CommonRefreshControlProps = Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> & {
  /** The spinner stays until it has finished. */
  onRefresh: () => unknown;
};

export function CommonRefreshControl({ onRefresh, ...rest }: CommonRefreshControlProps) {
  const [refreshing, refresh] = useRefreshing(onRefresh);
  return (
    <RefreshControl
      title={T('下拉刷新')}
      colors={[CURRENT_THEME.colors.primary]}
      {...rest}
      refreshing={refreshing}
      onRefresh={refresh}
    />
  );
}
