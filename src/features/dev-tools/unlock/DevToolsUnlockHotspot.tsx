import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useDevToolsUnlockTap } from './useDevToolsUnlockTap';

type DevToolsUnlockHotspotProps = {
  children: ReactNode;
  /** Also opens the developer tools after every ten quick taps. */
  open?: boolean;
  style?: StyleProp<ViewStyle>;
  hitSlop?: number;
};

export function DevToolsUnlockHotspot({
  children,
  open = false,
  style,
  hitSlop = 8,
}: DevToolsUnlockHotspotProps) {
  const { onPress } = useDevToolsUnlockTap({ open });
  return (
    // Screen readers ignore the hotspot and read only its content.
    <PressableExt
      accessible={false}
      hitSlop={hitSlop}
      onPress={onPress}
      style={[styles.hotspot, style]}
    >
      {children}
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  hotspot: { alignSelf: 'stretch', minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
