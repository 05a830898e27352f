import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { SelectCharacterTab } from './selectAgentRows';

const TABS = [
  { tab: SelectCharacterTab.Chatted, label: '我聊过的' },
  { tab: SelectCharacterTab.Mine, label: '自建' },
  { tab: SelectCharacterTab.Public, label: '他人公开' },
];

type SelectTabBarProps = { tab: SelectCharacterTab; onChange: (tab: SelectCharacterTab) => void };

export function SelectTabBar({ tab: current, onChange }: SelectTabBarProps) {
  const { colors } = useTheme();
  return (
    <View accessibilityRole="tablist" style={[styles.bar, { backgroundColor: colors.surface }]}>
      {TABS.map(({ tab, label }) => {
        const selected = tab === current;
        return (
          <TrackReport key={tab} name={`切换${label}`} event={TrackEventType.Click}>
            <PressableExt
              accessibilityRole="tab"
              accessibilityLabel={label}
              accessibilityState={{ selected }}
              onPress={() => onChange(tab)}
              style={styles.tab}
            >
              <View
                style={[styles.segment, selected && { backgroundColor: colors.surfaceElevated }]}
              >
                <Text
                  style={[
                    styles.label,
                    { color: colors.textSecondaryOnLight },
                    selected && [styles.selectedLabel, { color: colors.onSurface }],
                  ]}
                >
                  {label}
                </Text>
              </View>
            </PressableExt>
          </TrackReport>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: 44,
    marginHorizontal: 16,
    marginBottom: 8,
    borderRadius: 22,
  },
  tab: { flex: 1, padding: 4 },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  label: { fontSize: 15, lineHeight: 22 },
  selectedLabel: { fontWeight: '600' },
});
