import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useTheme } from '@/ui/theme/useTheme';
import { type EnergyRecordsScene, LEDGERS } from './ledgers';

type RecordTabsProps = {
  scene: EnergyRecordsScene;
  selected: string;
  onSelect: (key: string) => void;
};

export function RecordTabs({ scene, selected, onSelect }: RecordTabsProps) {
  const { colors } = useTheme();
  const { trackName, tabs } = LEDGERS[scene];
  return (
    <ScrollViewExt
      horizontal
      showsHorizontalScrollIndicator={false}
      accessibilityRole="tablist"
      style={styles.scroller}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ key, label }) => {
        const isSelected = key === selected;
        return (
          <TrackReport key={key} name={`${trackName}-${label}`} event={TrackEventType.Click}>
            <PressableExt
              accessibilityRole="tab"
              accessibilityLabel={label}
              accessibilityState={{ selected: isSelected }}
              onPress={() => onSelect(key)}
              style={styles.box}
            >
              <View
                style={[
                  styles.pill,
                  { backgroundColor: isSelected ? colors.primary : colors.surface },
                ]}
              >
                <Text
                  style={[
                    styles.label,
                    { color: isSelected ? colors.onPrimary : colors.textSecondaryOnLight },
                  ]}
                >
                  {label}
                </Text>
              </View>
            </PressableExt>
          </TrackReport>
        );
      })}
    </ScrollViewExt>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 0 },
  tabs: { gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
  /** The box to press is higher than the pill that it shows. */
  box: { height: 44, justifyContent: 'center' },
  pill: { height: 32, justifyContent: 'center', paddingHorizontal: 16, borderRadius: 16 },
  label: { fontSize: 15, lineHeight: 22 },
});
