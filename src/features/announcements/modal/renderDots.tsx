import { StyleSheet, View } from 'react-native';
import type { AnnouncementRecord } from '@/shared/social/announcement-record';
import { CURRENT_THEME } from '@/ui/theme/theme';

type Dots = { items: readonly AnnouncementRecord[]; pageIndex: number };

export function renderDots({ items, pageIndex }: Dots) {
  if (items.length <= 1) return <View style={styles.noDots} />;
  return (
    <View style={styles.dots}>
      {items.map(({ announcement_id }, index) => (
        <View
          key={announcement_id}
          style={[styles.dot, index === pageIndex && styles.currentDot]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  noDots: { height: 8 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 12 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#D0D0D0' },
  currentDot: { backgroundColor: CURRENT_THEME.colors.primary },
});
