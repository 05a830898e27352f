import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BASE_THEME_SPACING, BASE_THEME_TYPOGRAPHY, DARK_THEME } from '@/ui/theme/theme';

type FailureAction = { label: string; onPress: () => void; testID?: string };

type FailurePageProps = {
  title: string;
  message: string;
  /** The primary action and an alternative. */
  actions: [FailureAction, FailureAction];
  children?: ReactNode;
};

/** Replaces a page or the whole app. Works without `PaperProvider`. */
export function FailurePage({ title, message, actions, children }: FailurePageProps) {
  const insets = useSafeAreaInsets();
  return (
    <View
      style={[styles.page, { paddingTop: insets.top + EDGE, paddingBottom: insets.bottom + EDGE }]}
    >
      <View style={styles.content}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.message}>{message}</Text>
        {children}
        <View style={styles.actions}>
          {actions.map(({ label, onPress, testID }, index) => (
            <Button
              key={label}
              mode={index === 0 ? 'contained' : 'elevated'}
              theme={DARK_THEME}
              style={styles.action}
              onPress={onPress}
              testID={testID}
            >
              {label}
            </Button>
          ))}
        </View>
      </View>
    </View>
  );
}

const EDGE = BASE_THEME_SPACING.xxl;

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: EDGE,
    backgroundColor: DARK_THEME.colors.splashBackground,
  },
  content: { width: '100%', maxWidth: 400, alignItems: 'center', gap: BASE_THEME_SPACING.md },
  title: { fontSize: BASE_THEME_TYPOGRAPHY.title2, fontWeight: '700', color: '#ef4444' },
  message: {
    fontSize: BASE_THEME_TYPOGRAPHY.body,
    lineHeight: 22,
    textAlign: 'center',
    color: '#94a3b8',
  },
  actions: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignSelf: 'stretch',
    gap: BASE_THEME_SPACING.md,
    marginTop: BASE_THEME_SPACING.md,
  },
  action: { flex: 1, maxWidth: 160 },
});
