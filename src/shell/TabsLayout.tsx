import { useCanDismiss } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { useState } from 'react';

/** The three root tabs. `BottomTabBar` replaces the navigator's tab bar. */
export function TabsLayout() {
  // A tapped notification opens a copy of the tabs above the open pages, which keep their input.
  // "Back" then returns to these pages, not to the first tab of the copy.
  const [isAbovePages] = useState(useCanDismiss());
  return (
    <Tabs
      backBehavior={isAbovePages ? 'none' : 'firstRoute'}
      screenOptions={{ headerShown: false }}
      tabBar={() => null}
    >
      <Tabs.Screen name="discovery" />
      <Tabs.Screen name="messages" />
      <Tabs.Screen name="user-center" />
    </Tabs>
  );
}
