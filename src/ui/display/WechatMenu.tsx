import { StyleSheet } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AnchoredMenu, type AnchoredMenuProps } from './AnchoredMenu';

export type WechatMenuProps = AnchoredMenuProps & { contentStyle?: AnchoredMenuProps['style'] };

export function WechatMenu({
  contentStyle,
  style,
  testID = 'wechat-menu',
  children,
  ...rest
}: WechatMenuProps) {
  return (
    <TrackReport name="弹出菜单" event={TrackEventType.Expose} enabled={rest.visible}>
      <AnchoredMenu
        {...rest}
        style={[styles.panel, contentStyle, style]}
        testID={rest.presentation === 'modal' ? `${testID}-modal` : testID}
      >
        <ThemeProvider theme={CURRENT_THEME}>{children}</ThemeProvider>
      </AnchoredMenu>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  panel: {
    minWidth: 120,
    paddingVertical: 0,
    borderRadius: 8,
    backgroundColor: CURRENT_THEME.colors.surface,
    boxShadow: '0 6px 24px rgba(0, 0, 0, 0.16)',
  },
});
