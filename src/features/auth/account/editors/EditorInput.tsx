import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { FULLSCREEN_ENTER_MS } from '@/ui/overlays/FullscreenLayer';
import { COLORS } from '../accountStyles';

type EditorInputProps = Omit<ComponentProps<typeof TextInputExt.Native>, 'style' | 'ref'> & {
  trailing?: ReactNode;
};

/** A text field that gets the focus once its full-screen editor has opened. */
export function EditorInput({ trailing, ...rest }: EditorInputProps) {
  const input = useRef<TextInputInstance>(null);
  useEffect(() => {
    // Browsers scroll to a focused field, which would interrupt the page's opening animation.
    const timer = setTimeout(() => input.current?.focus(), FULLSCREEN_ENTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.row}>
      <TextInputExt.Native {...rest} ref={input} style={styles.input} />
      {trailing}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: 16,
    backgroundColor: COLORS.white,
  },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    fontSize: 17,
    color: COLORS.label,
  },
});
