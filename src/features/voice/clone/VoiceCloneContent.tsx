import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS,
  VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS,
  VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB,
} from '@/shared/speech/voice-material';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useTheme } from '@/ui/theme/useTheme';
import { RecordButton, SUBMITTING_TEXT } from './RecordButton';
import { useVoiceClone } from './useVoiceClone';
import { type ClonedVoice, SAMPLE_SCRIPT, type VoiceCloneParams } from './voiceSamples';

const TIP = `请按照下文，在安静环境下用平常的语气录音，时长 ${VOICE_MATERIAL_CLONE_MIN_RECORD_SECONDS} 至 ${VOICE_MATERIAL_CLONE_MAX_RECORD_SECONDS} 秒`;
const FILE_NOTE = `相册视频会自动提取音轨，文件不超过 ${VOICE_MATERIAL_CLONE_SAMPLE_FILE_MAX_MB}MB`;

export function VoiceCloneContent({
  params: { onCloningEnd },
  isOpen,
  resolve,
}: PageSheetContentProps<VoiceCloneParams, ClonedVoice>) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { phase, holdRecording, releaseRecording, pickAudio, pickVideo } = useVoiceClone({
    isOpen,
    onCloned: resolve,
    onCloningEnd,
  });
  const isIdle = phase === 'idle';
  return (
    <ScrollViewExt
      scrollEnabled={phase !== 'recording'} // scrolling would release the record button
      contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, 24) }]}
    >
      <View style={[styles.card, { backgroundColor: colors.surfaceElevated }]}>
        <Text style={[styles.tip, { color: colors.textSecondaryOnLight }]}>{TIP}</Text>
        <Text style={[styles.script, { color: colors.onSurface }]}>{SAMPLE_SCRIPT}</Text>
      </View>
      <RecordButton phase={phase} onHold={holdRecording} onRelease={releaseRecording} />
      <View style={styles.divider}>
        <View style={[styles.line, { backgroundColor: colors.divider }]} />
        <Text style={[styles.note, { color: colors.textTertiaryOnLight }]}>或</Text>
        <View style={[styles.line, { backgroundColor: colors.divider }]} />
      </View>
      <View style={styles.files}>
        <TrackReport name="选择音频文件" event={TrackEventType.Click}>
          <FileButton
            icon="folder-outline"
            label="音频文件"
            disabled={!isIdle}
            onPress={pickAudio}
          />
        </TrackReport>
        <TrackReport name="选择相册视频" event={TrackEventType.Click}>
          <FileButton
            icon="video-outline"
            label="相册视频"
            disabled={!isIdle}
            onPress={pickVideo}
          />
        </TrackReport>
      </View>
      <Text
        accessibilityLiveRegion="polite"
        style={[styles.note, { color: colors.textTertiaryOnLight }]}
      >
        {phase === 'submitting' ? SUBMITTING_TEXT : FILE_NOTE}
      </Text>
    </ScrollViewExt>
  );
}

type FileButtonProps = {
  icon: MaterialIconName;
  label: string;
  disabled: boolean;
  onPress: () => void;
};

function FileButton({ icon, label, disabled, onPress }: FileButtonProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      disabled={disabled}
      onPress={onPress}
      style={[styles.file, { borderColor: colors.outline }, disabled && styles.disabled]}
    >
      <Icon name={icon} size={20} />
      <Text style={[styles.fileLabel, { color: colors.onSurface }]}>{label}</Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingHorizontal: 16 },
  card: { gap: 12, padding: 16, borderRadius: 12 },
  tip: { fontSize: 13, lineHeight: 20 },
  script: { fontSize: 17, lineHeight: 28 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 20 },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
  files: { flexDirection: 'row', gap: 12, marginBottom: 12 },
  file: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 48,
    borderWidth: 1,
    borderRadius: 24,
  },
  fileLabel: { fontSize: 15 },
  disabled: { opacity: 0.4 },
  note: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
});
