import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type BadgeDotProps = { visible?: boolean; style?: StyleProp<ViewStyle> };

/** A red dot in the upper right corner of its parent. */
export function BadgeDot({ visible = false, style }: BadgeDotProps) {
  return visible && <View style={[styles.dot, style]} />;
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: '#FF3B30',
  },
});
