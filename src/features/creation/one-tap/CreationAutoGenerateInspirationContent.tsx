import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { reloadGenerateQuota } from '@/features/creation-kit/ai/useGenerateQuota';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { EmptyState } from '@/ui/display/EmptyState';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useTheme } from '@/ui/theme/useTheme';
import { apiCreationGenerateInspiration } from './api';

type InspirationParams = {
  mode: AgentMode;
  /** Returns all ideas that were shown since the sheet opened. */
  getExcludeTexts: () => string[];
  onIdeasLoaded: (ideas: string[]) => void;
};

export function CreationAutoGenerateInspirationContent({
  params: { mode, getExcludeTexts, onIdeasLoaded },
  isOpen,
  resolve,
  reject,
  setHeaderRight,
}: PageSheetContentProps<InspirationParams, { idea: string }>) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const guard = usePressGuard();
  const isStillOpen = useNewest(isOpen);
  const [ideas, setIdeas] = useState<string[]>([]);
  const [loading, setLoading] = useState(true);

  const load = (exclude_texts?: string[]) =>
    guard(async () => {
      setLoading(true);
      try {
        const bodyParams = { mode, ...(exclude_texts && { exclude_texts }) };
        const response = await applyBalancesFrom(() =>
          apiCreationGenerateInspiration({ bodyParams }),
        );
        if (!response?.ideas) throw new Error('灵感生成失败');
        setIdeas([...new Set(response.ideas)]);
        onIdeasLoaded(response.ideas);
      } catch (error) {
        if (isStillOpen.current) showFailure(error, '灵感生成失败');
        if (!exclude_texts) reject('cancel');
      }
      reloadGenerateQuota();
      setLoading(false);
    });

  useEffect(() => void load(), []);

  useEffect(() => {
    setHeaderRight(
      <TrackReport name="换一组灵感" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel="换一组"
          accessibilityState={{ busy: loading }}
          disabled={loading}
          onPress={() => void load(getExcludeTexts())}
          style={({ pressed }) => [styles.more, (pressed || loading) && styles.dim]}
        >
          <Text style={[styles.moreLabel, { color: colors.primary }]}>
            {loading ? '生成中…' : '换一组'}
          </Text>
        </PressableExt>
      </TrackReport>,
    );
    return () => setHeaderRight(null);
  }, [loading, setHeaderRight]);

  if (ideas.length === 0) {
    return loading ? (
      <View style={styles.waiting}>
        <LateSpinner color={colors.onSurface} />
      </View>
    ) : (
      <EmptyState icon="lightbulb-outline" text="暂无灵感，请重试" />
    );
  }
  return (
    <ScrollViewExt
      style={styles.list}
      contentContainerStyle={[styles.ideas, { paddingBottom: Math.max(bottom, 16) }]}
    >
      {ideas.map((idea) => (
        <TrackReport key={idea} name="选用灵感" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={idea}
            onPress={() => resolve({ idea })}
            style={({ pressed }) => [
              styles.idea,
              { backgroundColor: colors.surfaceElevated },
              pressed && styles.dim,
            ]}
          >
            <Text style={[styles.ideaText, { color: colors.onSurface }]}>{idea}</Text>
          </PressableExt>
        </TrackReport>
      ))}
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({
  more: { minWidth: 60, height: 44, alignItems: 'center', justifyContent: 'center' },
  moreLabel: { fontSize: 15, lineHeight: 22 },
  dim: { opacity: 0.6 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1 },
  ideas: { gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  idea: { minHeight: 44, padding: 12, borderRadius: 12 },
  ideaText: { fontSize: 15, lineHeight: 22 },
});
