import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import type { CreationStats } from '@/shared/account/creation-stats';
import { TrackEventType } from '@/shared/analytics/events';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { readStatValues, UNKNOWN_FIGURE } from './figures';
import { USER_CENTER_VISIBLE_STAT_ITEMS } from './userCenterItems';

export function StatsRow({ stats }: { stats?: CreationStats }) {
  const values = stats && readStatValues(stats);
  return (
    <View style={styles.row}>
      {USER_CENTER_VISIBLE_STAT_ITEMS.map(({ key, label }) => {
        const value = values?.[key] ?? UNKNOWN_FIGURE;
        return (
          <TrackReport key={key} name={`个人中心统计-${label}`} event={TrackEventType.Expose}>
            <View accessible accessibilityLabel={`${label} ${value}`} style={styles.stat}>
              <Text adjustsFontSizeToFit numberOfLines={1} style={styles.value}>
                {value}
              </Text>
              <Text style={styles.label}>{label}</Text>
            </View>
          </TrackReport>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  stat: { flex: 1, alignItems: 'center', gap: 2 },
  value: {
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
  label: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
});
