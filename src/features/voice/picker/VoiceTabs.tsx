import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ValueOf } from '@/shared/util/types';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

export const VoiceTab = { Official: 'official', Mine: 'mine' } as const;
export type VoiceTab = ValueOf<typeof VoiceTab>;

const TABS = [
  { id: VoiceTab.Official, label: '官方音色库', trackName: '切换官方音色库' },
  { id: VoiceTab.Mine, label: '我的素材', trackName: '切换我的音色素材' },
];

type VoiceTabsProps = { active: VoiceTab; onChange: (tab: VoiceTab) => void };

export function VoiceTabs({ active, onChange }: VoiceTabsProps) {
  const { colors } = useTheme();
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {TABS.map(({ id, label, trackName }) => {
        const selected = id === active;
        return (
          <TrackReport key={id} name={trackName} event={TrackEventType.Click}>
            <PressableExt
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              onPress={() => onChange(id)}
              style={[styles.tab, selected && { borderBottomColor: colors.primary }]}
            >
              <Text
                style={[
                  styles.label,
                  { color: colors.textSecondaryOnLight },
                  selected && [styles.selectedLabel, { color: colors.primary }],
                ]}
              >
                {label}
              </Text>
            </PressableExt>
          </TrackReport>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 24, paddingHorizontal: 16 },
  tab: {
    height: 44,
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  label: { fontSize: 15, lineHeight: 22 },
  selectedLabel: { fontWeight: '600' },
});
