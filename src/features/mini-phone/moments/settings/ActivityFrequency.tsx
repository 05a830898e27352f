import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import {
  AGENT_ACTIVITY_FREQUENCY_OPTIONS,
  type AgentActivityIntervalDays,
} from '@/shared/generation/habit';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { resolveEnergyHintText } from './agentFeatureTexts';

type ActivityFrequencyProps = {
  intervalDays: AgentActivityIntervalDays | null;
  friendCount: number;
  onChoose: (intervalDays: AgentActivityIntervalDays) => void;
};

/** Lets the user choose how often the AI friends post. */
export function ActivityFrequency({ intervalDays, friendCount, onChoose }: ActivityFrequencyProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.area, { borderTopColor: colors.divider }]}>
      <Text style={[styles.label, { color: colors.onSurface }]}>活动频率</Text>
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {AGENT_ACTIVITY_FREQUENCY_OPTIONS.map(({ label, internalDays }) => {
          const isChosen = internalDays === intervalDays;
          return (
            <TrackReport key={label} name="选择朋友圈活动频率" event={TrackEventType.Click}>
              <PressableExt
                accessibilityRole="radio"
                accessibilityLabel={label}
                accessibilityState={{ checked: isChosen }}
                onPress={() => onChoose(internalDays)}
                style={[
                  styles.chip,
                  { borderColor: colors.outlineLight },
                  isChosen && {
                    borderColor: colors.primary,
                    backgroundColor: colors.primaryContainer,
                  },
                ]}
              >
                <Text
                  style={[
                    styles.chipLabel,
                    { color: isChosen ? colors.primary : colors.textPrimaryOnLight },
                    isChosen && styles.chosenLabel,
                  ]}
                >
                  {label}
                </Text>
              </PressableExt>
            </TrackReport>
          );
        })}
      </View>
      <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>
        {resolveEnergyHintText({ friendCount, intervalDays })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: 8, marginTop: 12, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 15, lineHeight: 22 },
  chips: { flexDirection: 'row', gap: 8 },
  chip: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 22,
  },
  chipLabel: { fontSize: 15, lineHeight: 22 },
  chosenLabel: { fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 18 },
});
