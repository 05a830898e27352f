import { Stack } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoidingStack } from '@/ui/keyboard/keyboard';
import { markRouteStackMounted } from '@/ui/navigation/routeStack';
import type { RouteScreenConfig } from '@/ui/navigation/routeTable';
import { useActiveTabName, useMakeTabBarVisible, useTabBarSkin } from '@/ui/navigation/tabBarHooks';
import { BottomTabBar } from './BottomTabBar';

/** The main navigation stack, with the tab bar over its lower edge. */
export function RouteScreen({ screenConfigs }: { screenConfigs: RouteScreenConfig[] }) {
  useEffect(markRouteStackMounted, []);
  const insets = useSafeAreaInsets();
  const tabItems = screenConfigs.filter((config) => config.showTabBarMenu === true);
  const activeTab = useActiveTabName(tabItems);
  const tabBarVisible = useMakeTabBarVisible(screenConfigs);
  const tabBarSkin = useTabBarSkin(screenConfigs);

  return (
    <>
      <KeyboardAvoidingStack style={styles.fill}>
        <Stack screenOptions={{ headerShown: false, title: '' }}>
          {screenConfigs
            .filter((config) => !config.isTabRoot)
            .map(({ name, options, remainSafeArea = true }) => (
              <Stack.Screen
                key={name}
                name={name}
                options={{
                  ...options,
                  contentStyle: [
                    options?.contentStyle,
                    remainSafeArea && { paddingTop: insets.top },
                  ],
                }}
              />
            ))}
        </Stack>
      </KeyboardAvoidingStack>
      <View style={styles.tabBar}>
        <BottomTabBar
          tabItems={tabItems}
          activeTab={activeTab}
          hidden={!tabBarVisible}
          skin={tabBarSkin}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tabBar: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
});
