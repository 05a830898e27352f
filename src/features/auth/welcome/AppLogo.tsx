import { StyleSheet, Text } from 'react-native';
import { DevToolsUnlockHotspot } from '@/features/dev-tools/unlock/DevToolsUnlockHotspot';
import { sharedConfig } from '@/shared/config/settings';
import { ImageExt } from '@/ui/media/ImageExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

const ICON = require('@assets/images/icon.png');

export function AppLogo() {
  return (
    <DevToolsUnlockHotspot open style={styles.block}>
      <ImageExt source={ICON} contentFit="contain" style={styles.icon} />
      <Text style={styles.slogan}>{sharedConfig.appSlogan}</Text>
    </DevToolsUnlockHotspot>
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
