import { type ComponentProps, memo } from 'react';
import {
  type ActivityIndicatorProps,
  Pressable,
  type PressableStateCallbackType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ActivityIndicatorExt } from './ActivityIndicatorExt';
import { ariaState, type SelectedStateProps } from './ariaState';
import { keepKeyboardProps, mergeDismissKeyboardPressProps } from './dismissKeyboard';
import { HitArea } from './HitArea';
import { menuKeyProps } from './menuKeyProps';

export const PRESSABLE_DEFAULT_DELAY_LONG_PRESS_MS = 350;

export type PressableExtProps = ComponentProps<typeof Pressable> &
  Pick<SelectedStateProps, 'hasStateInLabel'> & {
    loading?: boolean;
    loadingColor?: ActivityIndicatorProps['color'];
    loadingSize?: ActivityIndicatorProps['size'];
    dismissKeyboard?: boolean;
  };

export const PressableExt = memo(function PressableExt({
  loading = false,
  loadingColor,
  loadingSize = 'small',
  disabled,
  dismissKeyboard,
  onPressIn,
  delayLongPress = PRESSABLE_DEFAULT_DELAY_LONG_PRESS_MS,
  accessible = true,
  accessibilityRole = accessible ? 'button' : 'none',
  tabIndex = accessible ? undefined : -1,
  accessibilityState,
  hasStateInLabel,
  style,
  children,
  ...rest
}: PressableExtProps) {
  const common = {
    ...rest,
    accessible,
    accessibilityRole,
    tabIndex,
    ...keepKeyboardProps(dismissKeyboard),
    ...mergeDismissKeyboardPressProps({ dismissKeyboard, onPressIn }),
    delayLongPress,
  };
  if (!loading) {
    return (
      <Pressable
        {...common}
        {...ariaState({ accessibilityRole, accessibilityState, hasStateInLabel })}
        {...(disabled ? undefined : menuKeyProps(rest.onLongPress))}
        disabled={disabled}
        accessibilityState={accessibilityState}
        style={
          typeof style === 'function' || accessibilityRole === 'none'
            ? style
            : ({ pressed }) => [style, pressed && styles.pressed]
        }
      >
        {rest.hitSlop
          ? (state) => (
              <>
                <HitArea slop={rest.hitSlop} />
                {typeof children === 'function' ? children(state) : children}
              </>
            )
          : children}
      </Pressable>
    );
  }

  const styleFor = (state: PressableStateCallbackType) =>
    typeof style === 'function' ? style(state) : style;
  const loadingState = { ...accessibilityState, busy: true, disabled: true };
  return (
    <Pressable
      {...common}
      {...ariaState({ accessibilityRole, accessibilityState: loadingState, hasStateInLabel })}
      disabled
      accessibilityState={loadingState}
      style={(state) => [styles.loadingHost, styleFor(state)]}
    >
      {(state) => (
        <>
          <View style={[arrangementOf(styleFor(state)), styles.hiddenContent]}>
            {typeof children === 'function' ? children(state) : children}
          </View>
          <View style={styles.loadingOverlay}>
            <ActivityIndicatorExt size={loadingSize} color={loadingColor} />
          </View>
        </>
      )}
    </Pressable>
  );
});

const ARRANGEMENT = [
  'flexDirection',
  'flexWrap',
  'alignItems',
  'alignContent',
  'justifyContent',
  'gap',
  'rowGap',
  'columnGap',
] as const;

/**
 * Returns the styles that arrange a control's children. While a spinner covers the children, their
 * wrapper uses these styles, so that the control keeps its size.
 */
function arrangementOf(style: StyleProp<ViewStyle>): ViewStyle {
  const flat = StyleSheet.flatten(style) ?? {};
  return Object.fromEntries(ARRANGEMENT.map((key) => [key, flat[key]]));
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  loadingHost: { overflow: 'hidden' },
  hiddenContent: {
    flexGrow: 1,
    flexShrink: 1,
    alignSelf: 'stretch',
    opacity: 0,
    pointerEvents: 'none',
  },
  loadingOverlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
