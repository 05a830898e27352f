import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ValueOf } from '@/shared/util/types';
import { UnreadCountBadge } from '@/ui/display/UnreadCountBadge';
import { MiniPhoneUnreadBadge } from './MiniPhoneUnreadBadge';

export const TabBarBadgeKind = { Unread: 'unread', MiniPhoneUnread: 'miniphone-unread' } as const;
export type TabBarBadgeKind = ValueOf<typeof TabBarBadgeKind>;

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
