import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { type VoiceMaterial, VoiceMaterialType } from '@/shared/speech/voice-material';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useTheme } from '@/ui/theme/useTheme';

const TYPE_LABELS: Partial<Record<string, string>> = {
  [VoiceMaterialType.Official]: '官方',
  [VoiceMaterialType.Cloned]: '复刻',
  [VoiceMaterialType.Designed]: '设计',
};

type VoiceListItemProps = {
  voice: VoiceMaterial;
  /** Defaults to the type of the voice. */
  subtitle?: string;
  onPress: () => void;
  onAddPress?: () => void;
};

export function VoiceListItem({ voice, subtitle, onPress, onAddPress }: VoiceListItemProps) {
  const { colors } = useTheme();
  const { display_name, voice_type } = voice;
  return (
    <View style={styles.row}>
      <TrackReport name="声音素材项" event={[TrackEventType.Expose, TrackEventType.Click]}>
        <PressableExt
          accessibilityLabel={display_name}
          onPress={onPress}
          style={({ pressed }) => [styles.voice, pressed && PRESSED_ROW]}
        >
          <View style={[styles.badge, { backgroundColor: colors.surfaceElevated }]}>
            <Icon name="equalizer" size={20} color={colors.primary} />
          </View>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
              {display_name}
            </Text>
            <Text numberOfLines={1} style={[styles.subtitle, { color: colors.textMuted }]}>
              {subtitle || (TYPE_LABELS[voice_type] ?? '音色')}
            </Text>
          </View>
        </PressableExt>
      </TrackReport>
      {onAddPress && (
        <PressableExt
          accessibilityLabel={`添加${display_name}`}
          onPress={onAddPress}
          style={styles.add}
        >
          <Icon name="plus" color={colors.primary} />
        </PressableExt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  voice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
  },
  badge: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
  name: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  subtitle: { fontSize: 13, lineHeight: 18 },
  add: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
