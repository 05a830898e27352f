import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { useTheme } from '@/ui/theme/useTheme';
import { PressableExt } from './PressableExt';
import { ScrollViewExt } from './ScrollViewExt';

export const TAB_ROW_HEIGHT = 44;

type TabRowProps<Key extends string> = {
  tabs: readonly {
    key: Key;
    label: string;
    /** Shown after the label. */
    badge?: ReactNode;
    /** The name used in click analytics. Without it, taps aren't reported. */
    trackName?: string;
  }[];
  selected: Key;
  onSelect: (key: Key) => void;
  /** Pills scroll, other tabs share the width. Segments are designed for dark pages. */
  look?: 'underlined' | 'segments' | 'pills';
  idleColor?: string;
  selectedColor?: string;
  /** The colour of the selected tab's underline or background. */
  markColor?: string;
  style?: StyleProp<ViewStyle>;
};

export function TabRow<Key extends string>({
  tabs,
  selected,
  onSelect,
  look = 'underlined',
  idleColor,
  selectedColor,
  markColor,
  style,
}: TabRowProps<Key>) {
  const { colors } = useTheme();
  const idleLabelColor = idleColor ?? colors.textSecondaryOnLight;
  const selectedLabelColor =
    selectedColor ?? (look === 'pills' ? colors.onPrimary : colors.textPrimaryOnLight);
  const mark = markColor ?? (look === 'segments' ? colors.surfaceElevated : colors.primary);
  const isUnderlined = look === 'underlined';
  const idleBackground = look === 'pills' ? colors.surface : undefined;

  const row = tabs.map(({ key, label, badge, trackName }) => {
    const isSelected = key === selected;
    return (
      <TrackReport
        key={key}
        name={trackName ?? label}
        enabled={trackName !== undefined}
        event={TrackEventType.Click}
      >
        <PressableExt
          accessibilityRole="tab"
          accessibilityState={{ selected: isSelected }}
          onPress={() => onSelect(key)}
          style={[styles.tab, look !== 'pills' && styles.share]}
        >
          <View
            style={[
              styles.face,
              styles[look],
              !isUnderlined && { backgroundColor: isSelected ? mark : idleBackground },
            ]}
          >
            <Text
              style={[
                styles.label,
                { color: isSelected ? selectedLabelColor : idleLabelColor },
                isSelected && styles.selectedLabel,
              ]}
            >
              {label}
            </Text>
            {badge}
          </View>
          {isUnderlined && isSelected && <View style={[styles.line, { backgroundColor: mark }]} />}
        </PressableExt>
      </TrackReport>
    );
  });

  if (look === 'pills') {
    return (
      <ScrollViewExt
        horizontal
        showsHorizontalScrollIndicator={false}
        accessibilityRole="tablist"
        style={[styles.scroller, style]}
        contentContainerStyle={styles.scrolled}
      >
        {row}
      </ScrollViewExt>
    );
  }
  return (
    <View
      accessibilityRole="tablist"
      style={[
        styles.row,
        look === 'segments' && [styles.track, { backgroundColor: colors.surface }],
        style,
      ]}
    >
      {row}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  track: { borderRadius: 22 },
  scroller: { flexGrow: 0, flexShrink: 0 },
  scrolled: { gap: 8, paddingHorizontal: 16 },
  tab: { height: TAB_ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  share: { flex: 1 },
  face: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  underlined: {},
  segments: { alignSelf: 'stretch', height: 36, marginHorizontal: 4, borderRadius: 18 },
  pills: { height: 32, paddingHorizontal: 16, borderRadius: 16 },
  label: { fontSize: 15, lineHeight: 22 },
  selectedLabel: { fontWeight: '600' },
  line: { position: 'absolute', bottom: 0, width: 28, height: 2, borderRadius: 1 },
});
