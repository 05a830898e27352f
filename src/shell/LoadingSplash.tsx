import { Image, StyleSheet, View } from 'react-native';
import { BASE_THEME_COLORS } from '@/ui/theme/theme';

const LAUNCH_PICTURE = require('../../public/launch.jpg');

export function LoadingSplash() {
  return (
    <View style={styles.page}>
      <Image source={LAUNCH_PICTURE} style={styles.picture} resizeMode="cover" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: BASE_THEME_COLORS.splashBackground },
  picture: { width: '100%', height: '100%' },
});
