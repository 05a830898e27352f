import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import {
  GestureDetector,
  type PanGestureConfig,
  usePanGesture,
} from 'react-native-gesture-handler';
import Animated, {
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { dialog } from '@/ui/overlays/dialog/dialog';

const RIGHT_ACTION_WIDTH = 100;
const ACTION_BUTTON_WIDTH = 100;
const ROW_MARGIN_VERTICAL = 2;
const OPEN_THRESHOLD = 40;
/** The distance after which a touch either swipes the row or scrolls the list. */
const DRAG_START = 10;
/** A fling counts as if the finger had moved on for this time at its final speed. */
const FLING_SECONDS = 0.05;
const NO_OVERSHOOT = { overshootClamping: true };

export type SwipeableRightAction = {
  id: string;
  label: string;
  icon: MaterialIconName;
  iconColor?: string;
  textColor?: string;
  backgroundColor: string;
  disabled?: boolean;
  onPress: () => void;
  /** The question that the user must confirm before `onPress` runs. */
  confirmDialog?: { title: string; content: string; confirmText?: string; cancelText?: string };
};

export type SwipeableListItemProps = {
  leftIcon?: ReactNode;
  statusText?: string;
  statusTextStyle?: StyleProp<TextStyle>;
  title: string;
  subtitle?: string;
  onPress?: () => void;
  rightActions?: SwipeableRightAction[];
  showArrow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
};

export function SwipeableListItem({
  leftIcon,
  statusText,
  statusTextStyle,
  title,
  subtitle,
  onPress,
  rightActions = [],
  showArrow = false,
  containerStyle,
  titleStyle,
  subtitleStyle,
}: SwipeableListItemProps) {
  const hasActions = rightActions.length > 0;
  const swipe = useSwipe(hasActions);
  return (
    <GestureDetector gesture={swipe.gesture}>
      <View collapsable={false} style={styles.clip}>
        <View style={styles.actions}>
          {hasActions && <SwipeableRightActions actions={rightActions} drag={swipe.drag} />}
        </View>
        <Animated.View style={swipe.rowStyle}>
          <TouchableOpacityExt
            activeOpacity={0.7}
            accessibilityRole={onPress ? 'button' : 'none'}
            disabled={!onPress}
            onPress={() => swipe.consumeTap() || onPress?.()}
            style={[styles.row, containerStyle]}
          >
            {leftIcon && <View style={styles.leftIcon}>{leftIcon}</View>}
            <View style={styles.texts}>
              {statusText ? (
                <Text style={[styles.status, statusTextStyle]}>{statusText}</Text>
              ) : null}
              <Text numberOfLines={2} style={[styles.title, titleStyle]}>
                {title}
              </Text>
              {subtitle ? <Text style={[styles.subtitle, subtitleStyle]}>{subtitle}</Text> : null}
            </View>
            {showArrow && <Text style={styles.arrow}>›</Text>}
          </TouchableOpacityExt>
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

/** Lets the user drag a row to the left, which uncovers its actions. */
function useSwipe(isEnabled: boolean) {
  const drag = useSharedValue(0);
  const restingDrag = useSharedValue(0);
  const isSwipe = useSharedValue(false);
  const settle = (target: number) => {
    'worklet';
    restingDrag.value = target;
    drag.value = withSpring(target, NO_OVERSHOOT);
  };

  const config: PanGestureConfig & { touchAction: string } = {
    enabled: isEnabled,
    touchAction: 'pan-y', // lets browsers scroll the list
    activeOffsetX: [-DRAG_START, DRAG_START],
    // Android would otherwise stop a scroll and swipe a row as soon as the finger drifts sideways.
    failOffsetY: [-DRAG_START, DRAG_START],
    onBegin: () => {
      isSwipe.value = false;
    },
    onActivate: () => {
      isSwipe.value = true;
    },
    onUpdate: ({ translationX }) => {
      drag.value = clamp(restingDrag.value + translationX, -RIGHT_ACTION_WIDTH, 0);
    },
    onDeactivate: ({ velocityX }) => {
      const moved = drag.value + velocityX * FLING_SECONDS - restingDrag.value;
      const isOpen = moved < (restingDrag.value === 0 ? -OPEN_THRESHOLD : OPEN_THRESHOLD);
      settle(isOpen ? -RIGHT_ACTION_WIDTH : 0);
    },
  };

  return {
    gesture: usePanGesture(config),
    drag,
    rowStyle: useAnimatedStyle(() => ({ transform: [{ translateX: drag.value }] })),
    /** Closes an open row. Returns whether the tap must not open the item. */
    consumeTap: () => {
      // On a phone, a drag doesn't reach the row's content, but a browser still reports a click.
      if (isSwipe.value) return true;
      if (restingDrag.value === 0) return false;
      settle(0);
      return true;
    },
  };
}

type SwipeableRightActionsProps = {
  actions: SwipeableRightAction[];
  /** How far the row has moved, negative to the left. */
  drag: SharedValue<number>;
};

export function SwipeableRightActions({ actions, drag }: SwipeableRightActionsProps) {
  const followRow = useAnimatedStyle(() => ({
    transform: [{ translateX: drag.value + RIGHT_ACTION_WIDTH }],
  }));
  return (
    <Animated.View style={[styles.panel, followRow]}>
      {actions.map((action) => (
        <ActionButton key={action.id} action={action} />
      ))}
    </Animated.View>
  );
}

function ActionButton({ action }: { action: SwipeableRightAction }) {
  const { label, icon, iconColor = '#fff', textColor = '#fff', disabled, confirmDialog } = action;
  const handlePress = () => {
    if (!confirmDialog) return action.onPress();
    const { title, content, confirmText, cancelText } = confirmDialog;
    dialog.confirm({
      title,
      content,
      confirmText: confirmText || 'Confirm',
      cancelText: cancelText || 'Cancel',
      destructiveConfirm: true,
      onConfirm: action.onPress,
    });
  };

  return (
    <TrackReport name={`滑动操作:${label}`} event={TrackEventType.Click}>
      <TouchableOpacityExt
        accessibilityLabel={label}
        disabled={disabled}
        onPress={handlePress}
        style={[
          styles.action,
          { backgroundColor: action.backgroundColor },
          disabled && styles.disabledAction,
        ]}
      >
        <Icon name={icon} size={24} color={iconColor} />
        <Text style={[styles.actionLabel, { color: textColor }]}>{label}</Text>
      </TouchableOpacityExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: ROW_MARGIN_VERTICAL,
    paddingVertical: 12,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: '#333',
    backgroundColor: '#2A2A2A',
  },
  leftIcon: { paddingHorizontal: 10, marginRight: 6 },
  texts: { flex: 1, justifyContent: 'center' },
  status: { marginBottom: 4, fontSize: 12, fontWeight: '500', color: '#fbbf24' },
  title: { marginBottom: 4, fontSize: 16, fontWeight: '600', color: '#e5e5e5' },
  subtitle: { fontSize: 12, color: '#94a3b8' },
  arrow: { paddingHorizontal: 8, fontSize: 24, color: '#64748b' },
  // Reversed, because a browser would otherwise scroll to a hidden button that gets the focus, and
  // the row would stay shifted.
  actions: { ...StyleSheet.absoluteFill, flexDirection: 'row-reverse', overflow: 'hidden' },
  panel: {
    flexDirection: 'row',
    width: RIGHT_ACTION_WIDTH,
    marginVertical: ROW_MARGIN_VERTICAL,
  },
  action: { width: ACTION_BUTTON_WIDTH, alignItems: 'center', justifyContent: 'center', gap: 4 },
  disabledAction: { opacity: 0.5 },
  actionLabel: { fontSize: 12, fontWeight: '600' },
});
