import { Platform, StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';

/** The buttons to design or clone a voice. */
export function OwnVoiceButtons({ onClonePress }: { onClonePress: () => void }) {
  return (
    <View style={styles.row}>
      <OwnVoiceButton
        label="设计音色"
        isUnavailable
        onPress={() => message.info('音色设计即将开放')}
      />
      <OwnVoiceButton label="复刻音色" onPress={onClonePress} />
    </View>
  );
}

/** In browsers, a button that is marked as disabled ignores taps and couldn't show its message. */
const EXPOSES_DISABLED_STATE = Platform.OS !== 'web';

type OwnVoiceButtonProps = { label: string; isUnavailable?: boolean; onPress: () => void };

function OwnVoiceButton({ label, isUnavailable = false, onPress }: OwnVoiceButtonProps) {
  const { colors } = useTheme();
  const color = isUnavailable ? colors.textMuted : colors.onSurface;
  return (
    <TrackReport name={label} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={label}
        accessibilityState={
          EXPOSES_DISABLED_STATE && isUnavailable ? { disabled: true } : undefined
        }
        onPress={onPress}
        style={({ pressed }) => [
          styles.button,
          { borderColor: colors.chipIdleBorder },
          isUnavailable && styles.unavailable,
          pressed && styles.pressed,
        ]}
      >
        <Icon name="plus" size={20} color={color} />
        <Text style={[styles.label, { color }]}>{label}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 44,
    borderWidth: 1,
    borderRadius: 22,
  },
  unavailable: { opacity: 0.45 },
  pressed: { opacity: 0.6 },
  label: { fontSize: 15, lineHeight: 22 },
});
