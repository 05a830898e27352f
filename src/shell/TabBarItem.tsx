import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { TabBarIconWithBadge } from '@/features/sessions/unread/TabBarIconWithBadge';
import type { UnreadCountByScene } from '@/features/sessions/unread/useNotificationUnreadStore';
import type { PageRoute } from '@/platform/navigation/routeConfig';
import { LoginGate } from '@/platform/session/LoginGate';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { checkTabPress } from '@/ui/navigation/checkTabPress';
import type { RouteScreenConfig } from '@/ui/navigation/routeTable';
import { getTabBarHeights, type TabBarSkin } from '@/ui/navigation/tabBarGeometry';
import { getTabBarBadge } from './tabBarBadges';
import { TAB_BAR_SKIN_UI } from './tabBarLook';

type TabBarItemProps = {
  item: RouteScreenConfig;
  isActive: boolean;
  skin: TabBarSkin;
  unreadCountByScene: UnreadCountByScene;
};

export function TabBarItem({ item, isActive, skin, unreadCountByScene }: TabBarItemProps) {
  const { name, tabHref = `/${name}` as PageRoute, customTabBar = {} } = item;
  const { title, icon, button } = customTabBar;
  const { activeColor, inactiveColor, iconSize, showLabels } = TAB_BAR_SKIN_UI[skin];
  const color = isActive ? activeColor : inactiveColor;
  const badge = getTabBarBadge(name, unreadCountByScene);
  const { control, source } = useSpokenValue(badge?.badgeCount ? `${badge.badgeCount}条未读` : '');

  const onPress = (event: GestureResponderEvent) => {
    if (checkTabPress(event)) LoginGate.navigateTab(tabHref);
  };
  if (button) return button({ onPress, focused: isActive });

  const renderedIcon =
    typeof icon === 'string' ? (
      <Icon family="ionicons" name={icon} size={iconSize} color={color} />
    ) : (
      icon?.({ isActive, color, size: iconSize })
    );
  return (
    <TouchableOpacityExt
      style={[styles.item, { height: getTabBarHeights(skin).ITEM_HEIGHT }]}
      activeOpacity={0.7}
      onPress={onPress}
      isPageTab
      accessibilityLabel={title}
      accessibilityState={{ selected: isActive }}
      {...control}
    >
      <View {...source}>
        {badge ? <TabBarIconWithBadge icon={renderedIcon} {...badge} /> : renderedIcon}
      </View>
      {showLabels && title && <Text style={[styles.label, { color }]}>{title}</Text>}
    </TouchableOpacityExt>
  );
}

const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: 4, fontSize: 12, lineHeight: 16 },
});
