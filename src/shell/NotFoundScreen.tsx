import { Link, Stack } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { ROUTE_CONFIG } from '@/platform/navigation/routeConfig';
import { CURRENT_THEME } from '@/ui/theme/theme';

export function NotFoundScreen() {
  return (
    <View style={styles.page}>
      <Stack.Screen options={{ title: 'Oops!' }} />
      <Text style={styles.headline}>This screen does not exist.</Text>
      <Link href={ROUTE_CONFIG.ROOT_ROUTE} replace>
        <Text style={styles.link}>Go to home screen!</Text>
      </Link>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: CURRENT_THEME.spacing.lg,
    padding: CURRENT_THEME.spacing.xl,
    backgroundColor: CURRENT_THEME.colors.background,
  },
  headline: {
    fontSize: CURRENT_THEME.typography.title3,
    fontWeight: '600',
    color: CURRENT_THEME.colors.onBackground,
  },
  link: {
    paddingVertical: CURRENT_THEME.spacing.md,
    fontSize: CURRENT_THEME.typography.callout,
    color: CURRENT_THEME.colors.secondary,
  },
});
