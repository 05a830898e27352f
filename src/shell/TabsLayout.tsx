import { Tabs } from 'expo-router/js-tabs';

/** The three root tabs. The app's own tab bar replaces the navigator's. */
export function TabsLayout() {
  return (
    <Tabs screenOptions={{ headerShown: false }} tabBar={() => null}>
      <Tabs.Screen name="discovery" />
      <Tabs.Screen name="messages" />
      <Tabs.Screen name="user-center" />
    </Tabs>
  );
}
