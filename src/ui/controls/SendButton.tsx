import { type RefObject, useEffect, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { type CSSStyle } from 'react-native-reanimated';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '../theme/useTheme';
import { Icon } from './Icon';
import { PressableExt } from './PressableExt';

const OPENING: CSSStyle<ViewStyle> = {
  transitionProperty: 'width',
  transitionDuration: 150,
  transitionDelay: 0,
};
/**
 * Keeps the space of a hidden button for a moment. Otherwise, a quick second tap would hit the next
 * button, which moves there.
 */
const CLOSING: CSSStyle<ViewStyle> = { ...OPENING, transitionDelay: 400 };

type SendButtonProps = {
  isShown: boolean;
  /** The text field, which receives the focus if the button disappears while focused. */
  field: RefObject<TextInputInstance | null>;
  onPress: () => unknown;
  /** The name used in analytics. */
  trackName: string;
  /** The height of the adjacent text field when it has one line. */
  height: number;
  style?: StyleProp<ViewStyle>;
};

/** Animates its width, so that the adjacent field doesn't jump when the button appears. */
export function SendButton({ isShown, field, onPress, trackName, height, style }: SendButtonProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const hasFocus = useRef(false);
  useEffect(() => {
    if (isShown || !hasFocus.current) return;
    hasFocus.current = false;
    field.current?.focus();
  }, [isShown]);
  return (
    <Animated.View style={[styles.slot, style, isShown ? [styles.open, OPENING] : CLOSING]}>
      {isShown && (
        <TrackReport name={trackName} event={[TrackEventType.Expose, TrackEventType.Click]}>
          <PressableExt
            accessibilityLabel="发送消息"
            dismissKeyboard={false}
            onPress={() => guard(onPress)}
            onFocus={() => {
              hasFocus.current = true;
            }}
            onBlur={() => {
              hasFocus.current = false;
            }}
            style={[styles.box, { height }]}
          >
            <View style={[styles.disc, { backgroundColor: colors.primary }]}>
              <Icon name="arrow-up" size={20} color={colors.onPrimary} />
            </View>
          </PressableExt>
        </TrackReport>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { width: 0, overflow: 'hidden' },
  open: { width: 44 },
  box: { alignItems: 'center', justifyContent: 'center', width: 44 },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 16,
  },
});
