import { LinearGradient } from 'expo-linear-gradient';
import { Stack, ThemeProvider, useTheme } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { MiniPhoneSkitScope } from './MiniPhoneSkitScope';

export const MINI_PHONE_WALLPAPER = {
  colors: ['#7EC8E8', '#B8DDF0', '#E8F4FC'],
  locations: [0, 0.45, 1],
} as const;

/** Shows the wallpaper behind the home screen. All other screens cover it. */
export function MiniPhoneLayout() {
  const theme = useTheme();
  const transparentTheme = { ...theme, colors: { ...theme.colors, background: 'transparent' } };
  return (
    <MiniPhoneSkitScope>
      <View style={styles.phone}>
        <LinearGradient {...MINI_PHONE_WALLPAPER} style={StyleSheet.absoluteFill} />
        <ThemeProvider value={transparentTheme}>
          <Stack
            screenOptions={{ headerShown: false, contentStyle: styles.app }}
            screenLayout={({ children }) => <ThemeProvider value={theme}>{children}</ThemeProvider>}
          >
            <Stack.Screen name="index" options={{ contentStyle: styles.home }} />
          </Stack>
        </ThemeProvider>
      </View>
    </MiniPhoneSkitScope>
  );
}

const styles = StyleSheet.create({
  phone: { flex: 1 },
  home: { backgroundColor: 'transparent' },
  app: { backgroundColor: '#FFFFFF' },
});
