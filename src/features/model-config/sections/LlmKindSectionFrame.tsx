import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

export type LlmKindSectionFrameProps = {
  title: string;
  loading?: boolean;
  quotaHint?: string;
  /** Reloads the section's options. Only set after a failure. */
  onRetry?: () => unknown;
  children: ReactNode;
};

export function LlmKindSectionFrame({
  title,
  loading = false,
  quotaHint,
  onRetry,
  children,
}: LlmKindSectionFrameProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, { color: colors.onSurface }]}>
          {title}
        </Text>
        {loading && <LateSpinner />}
        {!loading && quotaHint && (
          <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>{quotaHint}</Text>
        )}
        {onRetry && (
          <PressableExt hitSlop={13} onPress={() => void onRetry()}>
            <Text style={[styles.hint, { color: colors.primary }]}>加载失败，点此重试</Text>
          </PressableExt>
        )}
      </View>
      <View style={[styles.rows, { backgroundColor: colors.surfaceElevated }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 22 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 18 },
  rows: { borderRadius: 12, overflow: 'hidden' },
});
