import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { LinearTransition, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDialogKeyboardOffsetStyle } from './dialog/useDialogKeyboardOffsetStyle';
import { OverlayBackdrop } from './OverlayBackdrop';
import { OverlayLayer } from './OverlayLayer';
import { useBackKey } from './useBackKey';
import { useOpenProgress } from './useOpenProgress';

type DialogFrameProps = {
  /** False fades the dialog out. The parent component unmounts it afterwards. */
  isOpen: boolean;
  /** Called when the user taps the backdrop or presses the back key. */
  onDismiss: () => void;
  /** Whether the backdrop and the back key close the dialog. */
  dismissable?: boolean;
  label?: string;
  /** Changes when the content is replaced, so that a double tap doesn't hit a new button. */
  contentKey?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export function DialogFrame({
  isOpen,
  onDismiss,
  dismissable = true,
  label,
  contentKey,
  style,
  children,
}: DialogFrameProps) {
  const insets = useSafeAreaInsets();
  const keyboardOffsetStyle = useDialogKeyboardOffsetStyle();
  const progress = useOpenProgress(isOpen, 220);
  const cardStyle = useAnimatedStyle(() => ({
    opacity: progress.value,
    transform: [{ scale: 0.92 + 0.08 * progress.value }],
  }));
  const dismiss = () => {
    if (dismissable) onDismiss();
  };
  useBackKey(isOpen, dismiss);

  return (
    <OverlayLayer isOpen={isOpen} contentKey={contentKey}>
      <OverlayBackdrop isOpen={isOpen} onPress={dismiss} />
      <View
        style={[
          styles.place,
          { paddingTop: insets.top, paddingBottom: insets.bottom },
          keyboardOffsetStyle,
        ]}
      >
        <Animated.View layout={LinearTransition.duration(200)} style={styles.card}>
          <Animated.View
            role="dialog"
            accessibilityLabel={label}
            style={[styles.card, style, cardStyle]}
          >
            {children}
          </Animated.View>
        </Animated.View>
      </View>
    </OverlayLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  card: { flexShrink: 1 },
});
