import { type ReactNode, useRef, useState } from 'react';
import {
  type AccessibilityRole,
  type HostInstance,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ClosingShield } from '@/ui/overlays/ClosingShield';
import { TooltipBubble, type TooltipBubbleProps } from './TooltipBubble';

export type TooltipExtProps = {
  content: ReactNode;
  children: ReactNode;
  placement?: TooltipBubbleProps['placement'];
  /** If set, the caller opens and closes the bubble, and the children receive all touches. */
  visible?: boolean;
  onClose?: () => void;
  contentStyle?: StyleProp<ViewStyle>;
  triggerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityRole?: AccessibilityRole;
};

export function TooltipExt({
  content,
  children,
  placement,
  visible,
  onClose,
  contentStyle,
  triggerStyle,
  accessibilityLabel,
  accessibilityRole = 'button',
}: TooltipExtProps) {
  const anchor = useRef<HostInstance>(null);
  const [isOpen, setIsOpen] = useState(false);
  const isControlled = visible !== undefined;

  const close = () => {
    setIsOpen(false);
    onClose?.();
  };

  return (
    <>
      {isControlled ? (
        <View ref={anchor} collapsable={false}>
          {children}
        </View>
      ) : (
        <PressableExt
          ref={anchor}
          accessibilityRole={accessibilityRole}
          accessibilityLabel={accessibilityLabel}
          hitSlop={8}
          onPress={() => setIsOpen(true)}
          style={[styles.trigger, triggerStyle]}
        >
          {children}
        </PressableExt>
      )}
      {(visible ?? isOpen) && (
        <TooltipBubble anchor={anchor} placement={placement} onClose={close} style={contentStyle}>
          {content}
        </TooltipBubble>
      )}
      <ClosingShield isOpen={isOpen} />
    </>
  );
}

const styles = StyleSheet.create({
  trigger: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
});
