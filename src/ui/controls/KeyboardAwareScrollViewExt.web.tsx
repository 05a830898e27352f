import { ScrollViewExt, type ScrollViewExtProps } from './ScrollViewExt';

export type KeyboardAwareScrollViewExtProps = ScrollViewExtProps & { additionalOffset?: number };

/** A browser keeps the focused field above its keyboard on its own. */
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
