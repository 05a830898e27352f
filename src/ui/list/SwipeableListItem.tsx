import { type ReactNode, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { dialog } from '@/ui/overlays/dialog/dialog';

const RIGHT_ACTION_WIDTH = 100;
const ACTION_BUTTON_WIDTH = 100;
const ROW_MARGIN_VERTICAL = 2;
const OPEN_THRESHOLD = 40;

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
  const touch = useSwipeTouch();
  return (
    <Swipeable
      {...touch.swipeHandlers}
      rightThreshold={OPEN_THRESHOLD}
      overshootRight={false}
      renderRightActions={
        rightActions.length > 0
          ? (_progress, drag) => <SwipeableRightActions actions={rightActions} drag={drag} />
          : undefined
      }
    >
      <View onStartShouldSetResponderCapture={touch.begin}>
        <TouchableOpacityExt
          activeOpacity={0.7}
          accessibilityRole={onPress && 'button'}
          disabled={!onPress}
          onPress={() => touch.isSwipe() || onPress?.()}
          style={[styles.row, containerStyle]}
        >
          {leftIcon && <View style={styles.leftIcon}>{leftIcon}</View>}
          <View style={styles.texts}>
            {statusText ? <Text style={[styles.status, statusTextStyle]}>{statusText}</Text> : null}
            <Text numberOfLines={2} style={[styles.title, titleStyle]}>
              {title}
            </Text>
            {subtitle ? <Text style={[styles.subtitle, subtitleStyle]}>{subtitle}</Text> : null}
          </View>
          {showArrow && <Text style={styles.arrow}>›</Text>}
        </TouchableOpacityExt>
      </View>
    </Swipeable>
  );
}

/**
 * Detects touches that drag the row or close its open actions. On a phone, such touches don't reach
 * the row's content, but a browser still reports a click.
 */
function useSwipeTouch() {
  const isOpen = useRef(false);
  const isSwipe = useRef(false);
  const markAsSwipe = () => {
    isSwipe.current = true;
  };
  return {
    begin: () => {
      isSwipe.current = isOpen.current;
      return false;
    },
    isSwipe: () => isSwipe.current,
    swipeHandlers: {
      onSwipeableOpenStartDrag: markAsSwipe,
      onSwipeableCloseStartDrag: markAsSwipe,
      onSwipeableWillOpen: () => {
        isOpen.current = true;
      },
      onSwipeableWillClose: () => {
        isOpen.current = false;
      },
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
        accessibilityRole="button"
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
  panel: {
    flexDirection: 'row',
    width: RIGHT_ACTION_WIDTH,
    marginVertical: ROW_MARGIN_VERTICAL,
  },
  action: { width: ACTION_BUTTON_WIDTH, alignItems: 'center', justifyContent: 'center', gap: 4 },
  disabledAction: { opacity: 0.5 },
  actionLabel: { fontSize: 12, fontWeight: '600' },
});
