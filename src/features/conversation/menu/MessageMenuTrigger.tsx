import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import type { MessageMenuTarget } from '../types';
import { MessageMenuLongPressContext } from './useMessageMenuLongPress';
import { useMessageMenuStore } from './useMessageMenuStore';

type MessageMenuTriggerProps = {
  target: MessageMenuTarget;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The touch area of a message row. A long press opens the message menu. */
export function MessageMenuTrigger({
  target,
  onPress,
  disabled = false,
  style,
  children,
}: MessageMenuTriggerProps) {
  const isOpen = useMessageMenuStore((state) => isSameRow(state.target, target));
  const openedTarget = useRef<MessageMenuTarget>(null);
  const show = () => {
    openedTarget.current = target;
    useMessageMenuStore.getState().open(target);
  };
  const openMenu = () => {
    trackReport({ event: TrackEventType.Click, name: '打开消息操作菜单' });
    show();
  };
  // Updates the open menu when the row's actions change, for example when a translation arrives.
  useEffect(() => {
    if (openedTarget.current && openedTarget.current === useMessageMenuStore.getState().target) {
      show();
    }
  }, [target]);

  return (
    <MessageMenuLongPressContext value={disabled ? null : openMenu}>
      <PressableExt
        // Screen readers couldn't reach the links and media inside a button.
        accessibilityRole="none"
        disabled={disabled}
        onPress={onPress}
        onLongPress={openMenu}
        unstable_pressDelay={120}
        style={({ pressed }) => [style, (pressed || isOpen) && styles.pressed]}
      >
        {children}
      </PressableExt>
    </MessageMenuLongPressContext>
  );
}

function isSameRow(one: MessageMenuTarget | null, other: MessageMenuTarget): boolean {
  return (
    one?.message.content.messageId === other.message.content.messageId &&
    one.bubblePart?.index === other.bubblePart?.index
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: 'rgba(0, 0, 0, 0.06)' } });
