import { type ComponentProps, memo } from 'react';
import { TouchableOpacity } from 'react-native';
import { ariaState, type SelectedStateProps } from './ariaState';
import { keepKeyboardProps, mergeDismissKeyboardPressProps } from './dismissKeyboard';
import { HitArea } from './HitArea';
import { PRESSABLE_DEFAULT_DELAY_LONG_PRESS_MS } from './PressableExt';

export type TouchableOpacityExtProps = ComponentProps<typeof TouchableOpacity> &
  SelectedStateProps & { dismissKeyboard?: boolean };

export const TouchableOpacityExt = memo(function TouchableOpacityExt({
  dismissKeyboard,
  onPressIn,
  isPageTab,
  hasStateInLabel,
  accessibilityRole = 'button',
  delayLongPress = PRESSABLE_DEFAULT_DELAY_LONG_PRESS_MS,
  children,
  ...rest
}: TouchableOpacityExtProps) {
  return (
    <TouchableOpacity
      activeOpacity={0.6}
      {...rest}
      accessibilityRole={accessibilityRole}
      {...ariaState({ ...rest, accessibilityRole, isPageTab, hasStateInLabel })}
      {...keepKeyboardProps(dismissKeyboard)}
      {...mergeDismissKeyboardPressProps({ dismissKeyboard, onPressIn })}
      delayLongPress={delayLongPress}
    >
      <HitArea slop={rest.hitSlop} />
      {children}
    </TouchableOpacity>
  );
});
