import { type ComponentProps, isValidElement, type ReactNode, useDeferredValue } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Menu, ThemeProvider } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import {
  getPathId,
  TrackPathRootProvider,
  useTrackPathContext,
} from '@/platform/analytics/trackPath';
import { TrackEventType } from '@/shared/analytics/events';
import { FN_NOOP } from '@/shared/util/timing';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { ModalMenu } from './ModalMenu';

const TRACK_NAME = '弹出菜单';

export type WechatMenuProps = Omit<ComponentProps<typeof Menu>, 'contentStyle' | 'onDismiss'> & {
  onDismiss: () => void;
  /** "modal" draws the menu in a window of its own, above everything else. */
  presentation?: 'portal' | 'modal';
  contentStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export function WechatMenu({
  anchor,
  anchorPosition = 'bottom',
  presentation = 'portal',
  statusBarHeight = 0,
  contentStyle,
  children,
  ...rest
}: WechatMenuProps) {
  const pathId = getPathId(useTrackPathContext(), TRACK_NAME);
  // The kit draws the rows far from here, where they would lose both the theme and their path.
  const rows = (
    <ThemeProvider theme={CURRENT_THEME}>
      <TrackPathRootProvider name={pathId}>{children}</TrackPathRootProvider>
    </ThemeProvider>
  );
  // The kit closes the menu on the back key but leaves the key to the page below. The deferred
  // value holds on to it until that key press is over.
  const wasVisible = useDeferredValue(rest.visible);
  useBackKey(rest.visible || wasVisible, FN_NOOP);
  const panelStyle = [styles.panel, contentStyle];

  return (
    <TrackReport name={TRACK_NAME} event={TrackEventType.Expose} enabled={rest.visible}>
      {presentation === 'modal' && isValidElement(anchor) ? (
        <ModalMenu
          visible={rest.visible}
          onDismiss={rest.onDismiss}
          anchor={anchor}
          anchorPosition={anchorPosition}
          style={[panelStyle, rest.style]}
          testID={rest.testID ? `${rest.testID}-modal` : 'wechat-menu-modal'}
        >
          {rows}
        </ModalMenu>
      ) : (
        <Menu
          overlayAccessibilityLabel="关闭菜单"
          {...rest}
          anchor={anchor}
          anchorPosition={anchorPosition}
          statusBarHeight={statusBarHeight}
          contentStyle={panelStyle}
        >
          {rows}
        </Menu>
      )}
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  panel: {
    minWidth: 120,
    paddingVertical: 0,
    borderRadius: 8,
    backgroundColor: CURRENT_THEME.colors.surface,
    elevation: 8,
    boxShadow: '0 6px 24px rgba(0, 0, 0, 0.16)',
  },
});
