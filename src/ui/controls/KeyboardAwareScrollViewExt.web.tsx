import { ScrollViewExt, type ScrollViewExtProps } from './ScrollViewExt';

export type KeyboardAwareScrollViewExtProps = ScrollViewExtProps & { additionalOffset?: number };

/** A browser itself keeps the focused field above its keyboard. */
export function KeyboardAwareScrollViewExt({
  additionalOffset,
  style,
  ...rest
}: KeyboardAwareScrollViewExtProps) {
  return (
    <ScrollViewExt
      {...rest}
      style={[style, { scrollPaddingBottom: additionalOffset } as object]}
      scrollEventThrottle={16}
    />
  );
}
