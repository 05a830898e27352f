import { type ComponentProps, memo } from 'react';
import { ScrollView } from 'react-native';
import { useScrollDrag } from './useScrollDrag';

export type ScrollViewExtProps = ComponentProps<typeof ScrollView>;

export const ScrollViewExt = memo(function ScrollViewExt({
  keyboardDismissMode,
  onScroll,
  onScrollBeginDrag,
  ...rest
}: ScrollViewExtProps) {
  const drag = useScrollDrag({ keyboardDismissMode, onScroll, onScrollBeginDrag });
  // Otherwise, on a phone, the first tap on a button beside a field only closes the keyboard.
  return <ScrollView keyboardShouldPersistTaps="handled" {...rest} {...drag} />;
});
