import { StyleSheet, Text, View } from 'react-native';
import { CURRENT_THEME } from '@/ui/theme/theme';
import type { DiscoveryCardLayout } from './cardLayout';
import type { CardBadge } from './resolveCardBadges';

type CardBadgesProps = { left: CardBadge[]; right: CardBadge[]; layout: DiscoveryCardLayout };

export function CardBadges({ left, right, layout }: CardBadgesProps) {
  return (
    <View style={[styles.bar, layout.badgeBar]}>
      {[left, right].map((cluster, index) => (
        <View key={index === 0 ? 'left' : 'right'} style={[styles.cluster, layout.badgeCluster]}>
          {cluster.map(({ label, look }) => (
            <View key={label} style={[styles.badge, layout.badge, BADGE_STYLES[look]]}>
              <Text style={[styles.text, layout.badgeText, TEXT_STYLES[look]]}>{label}</Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  cluster: { flexDirection: 'row', alignItems: 'center' },
  badge: { borderRadius: 999, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  text: { fontWeight: '600', color: '#FFFFFF' },
});

const BADGE_STYLES = StyleSheet.create({
  plain: {},
  pinned: { backgroundColor: CURRENT_THEME.colors.primary },
  pending: {
    backgroundColor: '#4A3412',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#D9A441',
  },
  rejected: { backgroundColor: '#D93A3F', borderWidth: 1, borderColor: '#FFB3B8' },
  skit: { backgroundColor: '#F0609A' },
  agent: { backgroundColor: '#4A8DF0' },
});

const TEXT_STYLES = StyleSheet.create({
  plain: {},
  pinned: {},
  pending: { color: '#FFE3A3' },
  rejected: { fontWeight: '700' },
  skit: {},
  agent: {},
});
