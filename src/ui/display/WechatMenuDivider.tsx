import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Divider } from 'react-native-paper';
import { CURRENT_THEME } from '@/ui/theme/theme';

export function WechatMenuDivider({ style, ...rest }: ComponentProps<typeof Divider>) {
  return <Divider {...rest} style={[styles.line, style]} />;
}

const styles = StyleSheet.create({
  line: {
    height: StyleSheet.hairlineWidth,
    marginVertical: 0,
    backgroundColor: CURRENT_THEME.colors.border,
  },
});
