import { StyleSheet, Text } from 'react-native';
import { DevTools } from '@/features/dev-tools/DevTools';
import { sharedConfig } from '@/shared/config/settings';
import { ImageExt } from '@/ui/media/ImageExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

const ICON = require('@assets/images/icon.png');

export function AppLogo() {
  return (
    <DevTools.UnlockHotspot open style={styles.block}>
      <ImageExt source={ICON} contentFit="contain" style={styles.icon} />
      <Text style={styles.slogan}>{sharedConfig.appSlogan}</Text>
    </DevTools.UnlockHotspot>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 16 },
  icon: { width: 120, height: 120, borderRadius: 28 },
  slogan: {
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: CURRENT_THEME.colors.textSecondary,
  },
});
