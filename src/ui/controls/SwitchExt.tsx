import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTheme } from '@/ui/theme/useTheme';
import { PressableExt } from './PressableExt';

type SwitchExtProps = {
  isOn: boolean;
  /** Called on a tap. The parent component changes `isOn`. */
  onPress?: () => void;
  accessibilityLabel: string;
  disabled?: boolean;
  /** Replaces the default colours and size. */
  look?: SwitchLook;
};

type SwitchColors = { track: string; thumb: string };
export type SwitchLook = { on: SwitchColors; off: SwitchColors; scale: number };

const TRAVEL = 20;

export function SwitchExt({ isOn, onPress, accessibilityLabel, disabled, look }: SwitchExtProps) {
  const { colors } = useTheme();
  const customColors = look?.[isOn ? 'on' : 'off'];
  const track = customColors?.track ?? (isOn ? colors.primary : colors.outline);
  const place = useSharedValue(isOn ? TRAVEL : 0);
  useEffect(() => {
    place.value = withTiming(isOn ? TRAVEL : 0, { duration: 150 });
  }, [isOn]);
  const motion = useAnimatedStyle(() => ({ transform: [{ translateX: place.value }] }));
  return (
    <PressableExt
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked: isOn }}
      disabled={disabled}
      onPress={onPress}
      style={styles.box}
    >
      <View
        style={[
          styles.track,
          { backgroundColor: track },
          look && { transform: [{ scale: look.scale }] },
        ]}
      >
        <Animated.View
          style={[styles.thumb, customColors && { backgroundColor: customColors.thumb }, motion]}
        />
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  box: { width: 48, height: 44, justifyContent: 'center' },
  track: { height: 28, padding: 2, borderRadius: 14, transformOrigin: 'right' },
  thumb: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
});
