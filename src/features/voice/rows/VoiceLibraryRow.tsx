import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import type { VoiceMaterial } from '@/shared/speech/voice-material';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { AudioProgressButton } from '../playback/AudioProgressButton';
import { getVoiceDisplayTags } from './getVoiceDisplayTags';

type VoiceLibraryRowProps = {
  voice: VoiceMaterial;
  onAddPress: (voice: VoiceMaterial) => void;
  /** If absent, there is no "more" button. */
  onMorePress?: (voice: VoiceMaterial) => void;
  added?: boolean;
};

export const VoiceLibraryRow = memo(function VoiceLibraryRow({
  voice,
  onAddPress,
  onMorePress,
  added = false,
}: VoiceLibraryRowProps) {
  const { colors } = useTheme();
  const { voice_material_id, display_name, demo_audio_url } = voice;
  const tags = getVoiceDisplayTags(voice);
  return (
    <TrackReport
      name="声音素材库项"
      event={TrackEventType.Expose}
      exposeKey={voice_material_id}
      extra={{
        entity_type: 'voice_material',
        entity_id: voice_material_id,
        entity_name: display_name,
      }}
    >
      <View style={styles.row}>
        <AudioProgressButton
          playbackId={voice_material_id}
          source={demo_audio_url}
          tone={ColorTone.Dark}
          accessibilityLabel={`播放${display_name} Demo`}
          stopAccessibilityLabel={`停止${display_name} Demo`}
          hitSlop={16}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
            {display_name}
          </Text>
          {tags.length > 0 && (
            <View style={styles.tags}>
              {tags.map((tag) => (
                <Text
                  key={tag}
                  numberOfLines={1}
                  style={[
                    styles.tag,
                    { color: colors.textSecondaryOnLight, backgroundColor: colors.surfaceElevated },
                  ]}
                >
                  {tag}
                </Text>
              ))}
            </View>
          )}
        </View>
        <View style={styles.buttons}>
          <TrackReport name="添加声音素材" event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel={added ? `${display_name}已添加` : `添加${display_name}`}
              accessibilityState={{ selected: added }}
              hasStateInLabel
              disabled={added}
              onPress={() => onAddPress(voice)}
              style={[styles.button, added && styles.added]}
            >
              <Icon name={added ? 'check' : 'plus'} color={colors.primary} />
            </PressableExt>
          </TrackReport>
          {onMorePress && (
            <TrackReport name="打开声音素材更多操作" event={TrackEventType.Click}>
              <PressableExt
                accessibilityLabel={`${display_name}更多操作`}
                onPress={() => onMorePress(voice)}
                style={styles.button}
              >
                <Icon name="dots-vertical" size={22} color={colors.textSecondaryOnLight} />
              </PressableExt>
            </TrackReport>
          )}
        </View>
      </View>
    </TrackReport>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 4,
  },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  tag: {
    flexShrink: 1,
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 20,
  },
  buttons: { flexDirection: 'row' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  added: { opacity: 0.45 },
});
