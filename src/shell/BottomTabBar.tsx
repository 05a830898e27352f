import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNotificationSceneUnreadMap } from '@/features/sessions/unread/useNotificationSceneUnreadMap';
import type { RouteScreenConfig } from '@/ui/navigation/routeTable';
import {
  getTabBarBottomPadding,
  getTabBarHeights,
  TabBarSkin,
} from '@/ui/navigation/tabBarGeometry';
import { TabBarItem } from './TabBarItem';
import { TAB_BAR_BADGE_SCENES } from './tabBarBadges';
import { TAB_BAR_SKIN_UI } from './tabBarLook';

type BottomTabBarProps = {
  tabItems: RouteScreenConfig[];
  activeTab: string;
  hidden: boolean;
  skin?: TabBarSkin;
};

export function BottomTabBar({
  tabItems,
  activeTab,
  hidden,
  skin = TabBarSkin.Default,
}: BottomTabBarProps) {
  const { bottom } = useSafeAreaInsets();
  const { unreadCountByScene } = useNotificationSceneUnreadMap(TAB_BAR_BADGE_SCENES, {
    enabled: !hidden,
  });
  if (hidden) return null;

  const { BORDER_TOP, PADDING_TOP } = getTabBarHeights(skin);
  const { backgroundColor, borderColor } = TAB_BAR_SKIN_UI[skin];
  const edge = { borderTopWidth: BORDER_TOP, borderTopColor: borderColor, paddingTop: PADDING_TOP };
  return (
    <View style={{ backgroundColor, paddingBottom: getTabBarBottomPadding(bottom) }}>
      <View style={[styles.row, edge]}>
        {tabItems.map((item) => (
          <TabBarItem
            key={item.name}
            item={item}
            isActive={item.name === activeTab}
            skin={skin}
            unreadCountByScene={unreadCountByScene}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
