import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { useIsLate } from '@/ui/hooks/useIsLate';

type MediaLoadLoadingProps = { style?: StyleProp<ViewStyle>; spinnerSize?: number };

/** Appears only after a moment, because cached media load almost at once. */
export function MediaLoadLoading({ style, spinnerSize }: MediaLoadLoadingProps) {
  if (!useIsLate()) return null;
  return (
    <View style={[styles.overlay, style]}>
      <ActivityIndicatorExt size={spinnerSize} color="#FFFFFF" />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
    pointerEvents: 'none',
  },
});
