import { RefreshControl, type RefreshControlProps } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { useHold } from '@/ui/controls/holdPress';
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
  const isHolding = useHold((state) => state.isHolding);
  return (
    <RefreshControl
      title={T('下拉刷新')}
      colors={[colors.primary]}
      progressBackgroundColor={colors.surfaceElevated}
      // While the keyboard is open, a pull should scroll the edited text, not refresh the page.
      // While the user holds a button, a slight movement of the finger would count as a pull.
      enabled={!isKeyboardOpen && !isHolding}
      {...rest}
      refreshing={refreshing}
      onRefresh={refresh}
    />
  );
}
