import { StyleSheet, Text, View } from 'react-native';
import type { ChatNameBadge } from '@/shared/chat/records';

export function NameBadgeGroup({ badges }: { badges?: ChatNameBadge[] | null }) {
  if (!badges?.length) return null;
  return (
    <View style={styles.group}>
      {badges.map(({ key, label }) => (
        <Text key={key} style={styles.badge} numberOfLines={1}>
          {label}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 0 },
  badge: {
    paddingHorizontal: 5,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 4,
    borderColor: '#B9D2FF',
    backgroundColor: '#EAF2FF',
    fontSize: 10,
    lineHeight: 15,
    fontWeight: '700',
    color: '#2F6BFF',
  },
});
