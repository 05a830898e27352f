import { useWindowDimensions } from 'react-native';
import {
  GestureDetector,
  GestureHandlerRootView,
  usePanGesture,
} from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { SCREEN_HEADER_HEIGHT } from '@/ui/chrome/ScreenHeader';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DoubleTapShield } from '../DoubleTapShield';
import { messageSnackbarStyles as styles } from './messageSnackbarStyles';
import { NotificationToastContent, ToastContent } from './ToastContent';
import { fitsTitle, MESSAGE_DISPLAY_INFOS } from './toastLooks';
import type { ToastMessageInfo } from './useMessageStore';
import { useToastSpace } from './useTitleSpace';

type MessageToastBarProps = {
  info: ToastMessageInfo;
  /** False while the toast disappears. */
  isOpen: boolean;
  /** Runs from 0 to 1 as the toast appears, and back as it disappears. */
  progress: SharedValue<number>;
  onHide: () => void;
};

const DISMISS_DISTANCE = 50;

export function MessageToastBar({ info, isOpen, progress, onHide }: MessageToastBarProps) {
  const insets = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  const { width, ...margins } = useToastSpace();
  const isOverTitle = fitsTitle(info, { width, fontScale });
  const offset = useSharedValue(0);

  const swipe = usePanGesture({
    testID: 'message-toast-swipe',
    activeOffsetY: -12,
    onUpdate: ({ translationY }) => {
      offset.value = Math.min(0, translationY);
    },
    onDeactivate: ({ translationY }) => {
      if (translationY < -DISMISS_DISTANCE) {
        offset.value = withTiming(-200, { duration: 200 });
        scheduleOnRN(onHide);
      } else {
        offset.value = withSpring(0);
      }
    },
  });
  const motion = useAnimatedStyle(() => ({
    opacity: progress.value,
    transform: [{ translateY: offset.value - 24 * (1 - progress.value) }],
  }));

  const handlePress = () => {
    onHide();
    info.onPress?.();
  };
  const content = info.title ? (
    <NotificationToastContent info={info} />
  ) : (
    <ToastContent info={info} isFlat={isOverTitle} onClose={onHide} />
  );
  return (
    // Only as large as the toast, because Android's gesture root takes all touches inside it.
    <GestureHandlerRootView
      style={[
        isOverTitle ? [styles.overTitle, margins] : styles.belowHeader,
        { marginTop: insets.top + (isOverTitle ? 4 : SCREEN_HEADER_HEIGHT + 8) },
      ]}
    >
      <GestureDetector gesture={swipe}>
        <Animated.View
          testID="message-toast"
          style={[
            styles.card,
            { backgroundColor: MESSAGE_DISPLAY_INFOS[info.type].backgroundColor },
            info.title && styles.notificationCard,
            motion,
          ]}
        >
          {info.onPress ? (
            <PressableExt disabled={!isOpen} dismissKeyboard={false} onPress={handlePress}>
              {content}
            </PressableExt>
          ) : (
            content
          )}
        </Animated.View>
      </GestureDetector>
      {/* Otherwise, a double tap on the toast would also hit the page below it. */}
      {!isOpen && <DoubleTapShield />}
    </GestureHandlerRootView>
  );
}
