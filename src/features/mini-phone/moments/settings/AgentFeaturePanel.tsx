import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { PressableExt } from '@/ui/controls/PressableExt';
import { resolveAgentFeatureNotice } from './agentFeatureTexts';

type AgentFeaturePanelProps = {
  settings: AgentFeatureSettings | undefined;
  onOpenSetup: () => void;
};

/** A banner that explains why the AI friends are paused. A tap opens their settings. */
export function AgentFeaturePanel({ settings, onOpenSetup }: AgentFeaturePanelProps) {
  const notice = resolveAgentFeatureNotice(settings);
  if (!notice) return null;
  return (
    <TrackReport name="朋友圈能力提示横幅" event={[TrackEventType.Expose, TrackEventType.Click]}>
      <PressableExt
        accessibilityLabel={`${notice}，点击配置`}
        onPress={onOpenSetup}
        style={({ pressed }) => [styles.banner, pressed && styles.pressed]}
      >
        <Text style={styles.text}>{notice}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  banner: {
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: '#FFF3E0',
  },
  pressed: { opacity: 0.85 },
  text: { fontSize: 13, lineHeight: 20, color: '#5D4037' },
});
