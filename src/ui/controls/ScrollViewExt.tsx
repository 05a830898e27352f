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
  const dragProps = useScrollDrag({ keyboardDismissMode, onScroll, onScrollBeginDrag });
  // Without "handled", the first tap on a button only closes the phone's keyboard.
  return <ScrollView keyboardShouldPersistTaps="handled" {...rest} {...dragProps} />;
});
