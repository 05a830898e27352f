import { Image, StyleSheet, View } from 'react-native';
import { BASE_THEME_COLORS } from '@/ui/theme/theme';

const SPLASH_LAUNCH = require('@assets/images/splash-launch.jpg');

export function LoadingSplash() {
  return (
    <View style={styles.page}>
      <Image source={SPLASH_LAUNCH} style={styles.picture} resizeMode="cover" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: BASE_THEME_COLORS.splashBackground },
  picture: { width: '100%', height: '100%' },
});
