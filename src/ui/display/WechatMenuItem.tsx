import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Menu } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

const RIPPLE_COLOR = 'rgba(0, 0, 0, 0.06)';
/** Colours the icon. The title has its own style. */
const DESTRUCTIVE_THEME = { colors: { onSurfaceVariant: CURRENT_THEME.colors.menuDelete } };

export type WechatMenuItemProps = Omit<ComponentProps<typeof Menu.Item>, 'title'> & {
  title?: ReactNode;
  /** Replaces the row content of react-native-paper. */
  titleContent?: ReactNode;
  destructive?: boolean;
};

export function WechatMenuItem(props: WechatMenuItemProps) {
  const { titleContent, title, accessibilityLabel = title, onPress } = props;
  const row = titleContent ? <CustomRow {...props} /> : <PaperMenuItem {...props} />;
  if (!onPress || typeof accessibilityLabel !== 'string' || !accessibilityLabel) return row;
  return (
    <TrackReport name={`菜单项:${accessibilityLabel}`} event={TrackEventType.Click}>
      {row}
    </TrackReport>
  );
}

function PaperMenuItem({
  title,
  titleContent: _,
  destructive,
  disabled,
  titleStyle,
  style,
  ...rest
}: WechatMenuItemProps) {
  return (
    <Menu.Item
      rippleColor={RIPPLE_COLOR}
      theme={destructive ? DESTRUCTIVE_THEME : undefined}
      {...rest}
      title={title}
      disabled={disabled}
      titleStyle={[
        styles.title,
        disabled && styles.disabledTitle,
        destructive && styles.destructiveTitle,
        titleStyle,
      ]}
      style={[styles.row, style]}
    />
  );
}

function CustomRow({
  titleContent,
  disabled,
  onPress,
  style,
  accessibilityLabel,
  accessibilityState,
  testID = 'menu-item',
}: WechatMenuItemProps) {
  return (
    <PressableExt
      accessibilityRole="menuitem"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={accessibilityState}
      android_ripple={{ color: RIPPLE_COLOR }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, styles.customRow, style]}
      testID={testID}
    >
      <View style={disabled && styles.disabledContent}>{titleContent}</View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, height: 40, maxHeight: 40, marginVertical: 0 },
  customRow: {
    alignItems: 'flex-start',
    justifyContent: 'center',
    maxWidth: 280,
    paddingHorizontal: 12,
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '400', color: '#000000' },
  disabledTitle: { color: '#888888' },
  destructiveTitle: { color: CURRENT_THEME.colors.menuDelete },
  disabledContent: { opacity: 0.45 },
});
