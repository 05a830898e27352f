import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { withSkitUserId } from '@/features/phone-navigator/MiniPhoneNavigator';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { TabBarIconWithBadge } from '@/features/sessions/unread/TabBarIconWithBadge';
import { useNotificationUnreadCount } from '@/features/sessions/unread/useNotificationUnreadCount';
import { NotificationScene } from '@/shared/social/notifications';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { useTheme } from '@/ui/theme/useTheme';

type MinichatTab = {
  id: string;
  label: string;
  icon: MaterialIconName;
  activeIcon: MaterialIconName;
};

const MINICHAT_TABS: MinichatTab[] = [
  { id: 'chat', label: '微聊', icon: 'message-text-outline', activeIcon: 'message-text' },
  { id: 'contacts', label: '通讯录', icon: 'account-box-outline', activeIcon: 'account-box' },
  { id: 'moments', label: '朋友圈', icon: 'compass-outline', activeIcon: 'compass' },
];

const scene = NotificationScene.ChatCharacter;

export function MinichatTabBar({ currentTab }: { currentTab: string }) {
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const skitUserId = useMiniPhoneSkitUserId();
  const { unreadCount } = useNotificationUnreadCount({ scene });
  const { control, source } = useSpokenValue(unreadCount > 0 ? `${unreadCount}条未读` : '');

  return (
    <View style={[styles.bar, { paddingBottom: Math.max(bottom, 8) }]}>
      {MINICHAT_TABS.map(({ id, label, icon, activeIcon }) => {
        const isCurrent = id === currentTab;
        const isChat = id === 'chat';
        return (
          <TouchableOpacityExt
            key={id}
            style={styles.tab}
            onPress={() => router.setParams(withSkitUserId({ tab: id }, skitUserId) ?? {})}
            isPageTab
            accessibilityLabel={label}
            accessibilityState={{ selected: isCurrent }}
            {...(isChat && control)}
          >
            <TabBarIconWithBadge
              icon={
                <Icon
                  name={isCurrent ? activeIcon : icon}
                  size={22}
                  color={isCurrent ? colors.primary : colors.textSecondary}
                />
              }
              badgeCount={isChat ? unreadCount : 0}
            />
            <Text
              {...(isChat && source)}
              style={[styles.label, isCurrent && { color: colors.primary }]}
            >
              {label}
            </Text>
          </TouchableOpacityExt>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingTop: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#e5e5e5',
    backgroundColor: '#f7f7f7',
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2, minHeight: 44 },
  label: { fontSize: 10, lineHeight: 14, color: '#888' },
});
