import { ScrollViewExt, type ScrollViewExtProps } from './ScrollViewExt';

export type KeyboardAwareScrollViewExtProps = ScrollViewExtProps & { additionalOffset?: number };

/** A browser itself keeps the focused field above its keyboard. */
export function KeyboardAwareScrollViewExt({
  additionalOffset: _,
  ...rest
}: KeyboardAwareScrollViewExtProps) {
  return <ScrollViewExt {...rest} scrollEventThrottle={16} />;
}
