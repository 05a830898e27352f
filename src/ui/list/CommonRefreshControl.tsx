import { RefreshControl, type RefreshControlProps } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { useKeyboardState } from '@/ui/keyboard/keyboard';
import { useTheme } from '@/ui/theme/useTheme';
import { useRefreshing } from './useRefreshing';

export type CommonRefreshControlProps = Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> & {
  /** The spinner stays until the returned promise settles. */
  onRefresh: () => unknown;
};

export function CommonRefreshControl({ onRefresh, ...rest }: CommonRefreshControlProps) {
  const { colors } = useTheme();
  const [refreshing, refresh] = useRefreshing(onRefresh);
  const isKeyboardOpen = useKeyboardState((state) => state.isVisible);
  return (
    <RefreshControl
      title={T('下拉刷新')}
      colors={[colors.primary]}
      progressBackgroundColor={colors.surfaceElevated}
      // While the keyboard is open, a pull should scroll the edited text, not refresh the page.
      enabled={!isKeyboardOpen}
      {...rest}
      refreshing={refreshing}
      onRefresh={refresh}
    />
  );
}
