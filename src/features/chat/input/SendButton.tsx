import { View, type ViewStyle } from 'react-native';
import Animated, { type CSSStyle } from 'react-native-reanimated';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { styles } from './chatInputStyles';

const OPENING: CSSStyle<ViewStyle> = {
  transitionProperty: 'width',
  transitionDuration: 150,
  transitionDelay: 0,
};
/** Late, or the second of two quick taps would hit the button that moves into this place. */
const CLOSING: CSSStyle<ViewStyle> = { ...OPENING, transitionDelay: 400 };

/** Its place opens gently, so that the field beside it does not jump at the first letter. */
export function SendButton({ isShown, onPress }: { isShown: boolean; onPress: () => void }) {
  const guard = usePressGuard();
  return (
    <Animated.View style={[styles.sendSlot, isShown ? [styles.openSendSlot, OPENING] : CLOSING]}>
      {isShown && (
        <TrackReport name="发送消息" event={[TrackEventType.Expose, TrackEventType.Click]}>
          <PressableExt
            accessibilityRole="button"
            accessibilityLabel="发送消息"
            dismissKeyboard={false}
            onPress={() => guard(onPress)}
            style={styles.besideField}
          >
            <View style={styles.send}>
              <Icon name="arrow-up" size={20} color={CURRENT_THEME.colors.onPrimary} />
            </View>
          </PressableExt>
        </TrackReport>
      )}
    </Animated.View>
  );
}
