import { Tabs } from 'expo-router/js-tabs';

/** The three root tabs. `BottomTabBar` replaces the navigator's tab bar. */
export function TabsLayout() {
  return (
    <Tabs screenOptions={{ headerShown: false }} tabBar={() => null}>
      <Tabs.Screen name="discovery" />
      <Tabs.Screen name="messages" />
      <Tabs.Screen name="user-center" />
    </Tabs>
  );
}
