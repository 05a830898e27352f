import { Tabs } from 'expo-router/js-tabs';

/** The three tab roots; the app's own bar takes the place of the navigator's. */
export function TabsLayout() {
  return (
    <Tabs screenOptions={{ headerShown: false }} tabBar={() => null}>
      <Tabs.Screen name="discovery" />
      <Tabs.Screen name="messages" />
      <Tabs.Screen name="user-center" />
    </Tabs>
  );
}
