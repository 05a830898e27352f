import { useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import {
  Dimensions,
  type HostInstance,
  Keyboard,
  type KeyboardEvent,
  type ScrollViewInstance,
  TextInput,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNewest } from '@/ui/hooks/useNewest';
import {
  FocusedInputVisibilityContext,
  type RequestFocusedInputVisible,
} from './focusedInputVisibility';
import { ScrollViewExt, type ScrollViewExtProps } from './ScrollViewExt';
import { resolveVisibilityScroll } from './visibilityScroll';

// Focus and keyboard events arrive in quick succession. The field is scrolled into view only after
// the last of them.
const REVEAL_DELAY_MS = 350;

export type KeyboardAwareScrollViewExtProps = ScrollViewExtProps & {
  /** The space to keep free above the keyboard. */
  additionalOffset?: number;
};

export function KeyboardAwareScrollViewExt({
  additionalOffset = 0,
  onScroll,
  children,
  ref,
  ...rest
}: KeyboardAwareScrollViewExtProps) {
  const scrollView = useRef<ScrollViewInstance>(null);
  useImperativeHandle<ScrollViewInstance | null, ScrollViewInstance | null>(
    ref,
    () => scrollView.current,
  );
  const spaceAboveKeyboard = useNewest(additionalOffset);
  const navigationBarHeight = useNewest(useSafeAreaInsets().bottom);

  const keyboardHeight = useRef(0);
  const offset = useRef(0);
  const hasPendingScroll = useRef(false);
  const target = useRef<HostInstance | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const revealField = useCallback(() => {
    const input = target.current ?? TextInput.State.currentlyFocusedInput();
    const view = scrollView.current;
    if (keyboardHeight.current <= 0 || !input || !view) return;
    input.measureInWindow((_x, inputTop, _width, inputHeight) => {
      view.measureInWindow((_left, viewTop, _viewWidth, viewHeight) => {
        const distance = resolveVisibilityScroll({
          input: { top: inputTop, height: inputHeight },
          view: { top: viewTop, height: viewHeight },
          windowHeight: Dimensions.get('window').height,
          keyboardHeight: keyboardHeight.current,
          additionalOffset: spaceAboveKeyboard.current,
        });
        if (distance === 0 || hasPendingScroll.current) return;
        hasPendingScroll.current = true;
        offset.current = Math.max(0, offset.current + distance);
        view.scrollTo({ y: offset.current, animated: false });
      });
    });
  }, []);

  const scheduleReveal = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(revealField, REVEAL_DELAY_MS);
  }, []);

  const requestVisible = useCallback<RequestFocusedInputVisible>((input) => {
    target.current = input ?? TextInput.State.currentlyFocusedInput() ?? null;
    hasPendingScroll.current = false;
    scheduleReveal();
  }, []);

  useEffect(() => {
    const follow = (event: KeyboardEvent) => {
      // React Native subtracts the navigation bar, although the keyboard covers it.
      keyboardHeight.current = event.endCoordinates.height + navigationBarHeight.current;
      scheduleReveal();
    };
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', follow),
      Keyboard.addListener('keyboardDidChangeFrame', follow),
      Keyboard.addListener('keyboardDidHide', () => {
        keyboardHeight.current = 0;
        hasPendingScroll.current = false;
      }),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      clearTimeout(timer.current);
    };
  }, []);

  const newestOnScroll = useNewest(onScroll);
  const handleScroll = useCallback<NonNullable<typeof onScroll>>((event) => {
    offset.current = event.nativeEvent.contentOffset.y;
    hasPendingScroll.current = false;
    newestOnScroll.current?.(event);
  }, []);

  return (
    <ScrollViewExt
      {...rest}
      ref={scrollView}
      onScroll={handleScroll}
      scrollEventThrottle={16}
      automaticallyAdjustKeyboardInsets={false}
    >
      <FocusedInputVisibilityContext value={requestVisible}>
        {children}
      </FocusedInputVisibilityContext>
    </ScrollViewExt>
  );
}
