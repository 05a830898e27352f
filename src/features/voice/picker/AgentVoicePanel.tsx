import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  VOICE_MATERIAL_UI_MAX_PITCH,
  VOICE_MATERIAL_UI_MAX_SPEED,
  VOICE_MATERIAL_UI_MIN_PITCH,
  VOICE_MATERIAL_UI_MIN_SPEED,
} from '@/shared/speech/voice-material';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { VoiceSlider } from '../effects/VoiceSlider';
import type { PendingVoice } from './mixedVoices';
import type { MixedVoice } from './types';

type AgentVoicePanelProps = {
  mixedVoices: readonly MixedVoice[];
  pendingVoice?: PendingVoice | null;
  pitch: number;
  speed: number;
  showEffectControls?: boolean;
  previewLoading?: boolean;
  onEditTextPress: () => void;
  onPreviewPress: () => void;
  onRemove: (voiceMaterialId: string) => void;
  onPitchChange: (pitch: number) => void;
  onSpeedChange: (speed: number) => void;
};

/** The top of the picker: the selected voice, its effects and a button to listen to it. */
export function AgentVoicePanel({
  mixedVoices,
  pendingVoice,
  pitch,
  speed,
  showEffectControls = true,
  previewLoading = false,
  onEditTextPress,
  onPreviewPress,
  onRemove,
  onPitchChange,
  onSpeedChange,
}: AgentVoicePanelProps) {
  const { colors } = useTheme();
  const isVoiceLoading = mixedVoices.length === 0 && Boolean(pendingVoice?.display_name);
  const shown =
    isVoiceLoading && pendingVoice ? [pendingVoice] : mixedVoices.map(({ voice }) => voice);
  const previewLabel = previewLoading ? '停止试听' : '点击试听';

  return (
    <View style={styles.panel}>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={creationFormSharedStyles.sectionTitle}>
          角色声音
        </Text>
        <TrackReport name="编辑试听文本" event={TrackEventType.Click}>
          <PressableExt accessibilityLabel="试听文本" onPress={onEditTextPress} style={styles.link}>
            <Text style={[styles.linkText, { color: colors.primary }]}>试听文本</Text>
          </PressableExt>
        </TrackReport>
      </View>

      {shown.length === 0 && (
        <PanelCard>
          <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>
            从下方添加音色后进行调整～
          </Text>
        </PanelCard>
      )}
      {shown.length > 0 && (
        <PanelCard title="已选音色">
          {shown.map(({ voice_material_id, display_name }) => (
            <View key={voice_material_id} style={styles.row}>
              <Icon name="equalizer" size={20} color={colors.primary} />
              <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
                {display_name}
              </Text>
              <TrackReport name="移除已选声音素材" event={TrackEventType.Click}>
                <PressableExt
                  accessibilityLabel={`移除${display_name}`}
                  onPress={() => onRemove(voice_material_id)}
                  style={styles.remove}
                >
                  <Icon name="close" size={20} color={colors.textSecondaryOnLight} />
                </PressableExt>
              </TrackReport>
            </View>
          ))}
        </PanelCard>
      )}
      {shown.length > 0 && showEffectControls && (
        <PanelCard title="效果调整">
          <EffectRow label="音高" from="-6" to="6">
            <VoiceSlider
              value={pitch}
              min={VOICE_MATERIAL_UI_MIN_PITCH}
              max={VOICE_MATERIAL_UI_MAX_PITCH}
              onChange={onPitchChange}
              accessibilityLabel="音高"
            />
          </EffectRow>
          <EffectRow label="语速" from="0.5" to="1.5">
            <VoiceSlider
              value={speed}
              min={VOICE_MATERIAL_UI_MIN_SPEED}
              max={VOICE_MATERIAL_UI_MAX_SPEED}
              onChange={onSpeedChange}
              accessibilityLabel="语速"
            />
          </EffectRow>
        </PanelCard>
      )}
      {shown.length > 0 && (
        <TrackReport name="试听角色声音" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={previewLabel}
            accessibilityState={{ busy: previewLoading }}
            disabled={isVoiceLoading}
            onPress={onPreviewPress}
            style={[styles.preview, { borderColor: colors.primary }]}
          >
            <Icon name={previewLoading ? 'stop' : 'headphones'} size={20} color={colors.primary} />
            <Text style={[styles.previewText, { color: colors.primary }]}>{previewLabel}</Text>
          </PressableExt>
        </TrackReport>
      )}
    </View>
  );
}

function PanelCard({ title, children }: { title?: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surfaceElevated }]}>
      {title && (
        <Text style={[styles.cardTitle, { color: colors.textSecondaryOnLight }]}>{title}</Text>
      )}
      {children}
    </View>
  );
}

type EffectRowProps = { label: string; from: string; to: string; children: ReactNode };

function EffectRow({ label, from, to, children }: EffectRowProps) {
  const { colors } = useTheme();
  const endStyle = [styles.end, { color: colors.textSecondaryOnLight }];
  return (
    <View style={[styles.row, styles.effectRow]}>
      <Text style={[styles.effect, { color: colors.onSurface }]}>{label}</Text>
      <Text style={endStyle}>{from}</Text>
      {children}
      <Text style={endStyle}>{to}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { minWidth: 44, height: 44, justifyContent: 'center' },
  linkText: { fontSize: 15, lineHeight: 22 },
  card: { paddingVertical: 4, paddingHorizontal: 12, borderRadius: 12 },
  cardTitle: { marginTop: 8, fontSize: 13, lineHeight: 18 },
  hint: { paddingVertical: 16, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  name: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '600' },
  remove: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  effectRow: { minHeight: 40 },
  effect: { marginRight: 4, fontSize: 15, lineHeight: 22 },
  end: { width: 24, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  preview: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 44,
    borderWidth: 1,
    borderRadius: 22,
  },
  previewText: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
});
