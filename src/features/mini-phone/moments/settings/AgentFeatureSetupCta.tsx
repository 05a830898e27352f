import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

const LABEL = '开启朋友圈和人生线';

/** Shown in an empty feed until the user has set up the AI friends' activity. */
export function AgentFeatureSetupCta({ onPress }: { onPress: () => void }) {
  const { primary } = useTheme().colors;
  return (
    <View style={styles.area}>
      <TrackReport name={LABEL} event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={LABEL}
          onPress={onPress}
          style={[styles.pill, { borderColor: primary }]}
        >
          <Icon name="compass-outline" size={20} color={primary} />
          <Text style={[styles.label, { color: primary }]}>{LABEL}</Text>
          <Icon name="chevron-right" size={20} color={primary} />
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', paddingVertical: 40 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 22,
  },
  label: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
});
