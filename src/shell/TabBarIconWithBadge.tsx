import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MiniPhoneUnreadBadge } from '@/features/sessions/unread/MiniPhoneUnreadBadge';
import { UnreadCountBadge } from '@/ui/display/UnreadCountBadge';
import { TabBarBadgeKind } from './tabBarBadges';

type TabBarIconWithBadgeProps = {
  icon: ReactNode;
  badgeCount?: number;
  badgeKind?: TabBarBadgeKind;
};

export function TabBarIconWithBadge({
  icon,
  badgeCount = 0,
  badgeKind = TabBarBadgeKind.Unread,
}: TabBarIconWithBadgeProps) {
  return (
    <View>
      {icon}
      {badgeKind === TabBarBadgeKind.MiniPhoneUnread ? (
        <MiniPhoneUnreadBadge count={badgeCount} style={styles.miniPhoneBadge} />
      ) : (
        <UnreadCountBadge count={badgeCount} style={styles.badge} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', top: -6, right: -10 },
  miniPhoneBadge: { position: 'absolute', top: -8, right: -14 },
});
