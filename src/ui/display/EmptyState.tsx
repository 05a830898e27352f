import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

export type EmptyStateAction = {
  label: string;
  onPress: () => void;
  /** The name used in click analytics. Defaults to the label. */
  trackName?: string;
  trackExtra?: Record<string, unknown>;
};

type EmptyStateProps = {
  icon?: MaterialIconName;
  iconColor?: string;
  text: string;
  actions?: readonly EmptyStateAction[];
};

/** Shown in place of missing content, such as the rows of an empty list. Fills the free space. */
export function EmptyState({ icon = 'inbox-outline', iconColor, text, actions }: EmptyStateProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.area}>
      <Icon name={icon} size={56} color={iconColor ?? colors.textPlaceholder} />
      <Text style={[styles.text, { color: colors.textTertiaryOnLight }]}>{text}</Text>
      {actions && (
        <View style={styles.bar}>
          {actions.map(({ label, onPress, trackName = label, trackExtra }) => (
            <TrackReport
              key={label}
              name={trackName}
              event={TrackEventType.Click}
              extra={trackExtra}
            >
              <PressableExt
                onPress={onPress}
                style={({ pressed }) => [styles.button, pressed && styles.pressedButton]}
              >
                <Text style={[styles.buttonLabel, { color: colors.primary }]}>{label}</Text>
              </PressableExt>
            </TrackReport>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  text: { marginTop: 12, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  bar: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, marginTop: 8 },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  pressedButton: { opacity: 0.65 },
  buttonLabel: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
});
