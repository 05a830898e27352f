import { LinearGradient } from 'expo-linear-gradient';
import { Stack } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { MiniPhoneSkitScope } from './MiniPhoneSkitScope';

export const MINI_PHONE_WALLPAPER = {
  colors: ['#7EC8E8', '#B8DDF0', '#E8F4FC'],
  locations: [0, 0.45, 1],
} as const;

/** The wallpaper lies under all of the phone; only the home screen lets it through. */
export function MiniPhoneLayout() {
  return (
    <MiniPhoneSkitScope>
      <View style={styles.phone}>
        <LinearGradient {...MINI_PHONE_WALLPAPER} style={StyleSheet.absoluteFill} />
        <Stack screenOptions={{ headerShown: false, contentStyle: styles.app }}>
          <Stack.Screen name="index" options={{ contentStyle: styles.home }} />
        </Stack>
      </View>
    </MiniPhoneSkitScope>
  );
}

const styles = StyleSheet.create({
  phone: { flex: 1 },
  home: { backgroundColor: 'transparent' },
  app: { backgroundColor: '#FFFFFF' },
});
