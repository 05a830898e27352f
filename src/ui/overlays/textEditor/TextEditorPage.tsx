import { useEffect, useRef, useState } from 'react';
import { Text, type TextInputInstance, type TextInputProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ColorTone } from '@/shared/color-tone';
import { cutText } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { dialog } from '../dialog/dialog';
import { FULLSCREEN_ENTER_MS, FullscreenLayer } from '../FullscreenLayer';
import { styles } from './textEditorStyles';
import {
  type TextEditorSession,
  useFullscreenTextEditorStore,
} from './useFullscreenTextEditorStore';

type TextEditorPageProps = { session: TextEditorSession; isOpen: boolean };

export function TextEditorPage({ session, isOpen }: TextEditorPageProps) {
  const { title, maxLength } = session;
  const { top } = useSafeAreaInsets();
  const bottom = useBottomInset();
  const { text, complete, cancel } = useFullscreenTextEditorStore();
  const close = () => {
    if (text === session.value) {
      cancel();
      return;
    }
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '放弃修改？',
      content: '刚才写的内容不会保留。',
      confirmText: '放弃',
      cancelText: '继续编辑',
      destructiveConfirm: true,
      onConfirm: () => {
        if (useFullscreenTextEditorStore.getState().session === session) cancel();
      },
    });
  };
  const finish = () => complete(maxLength === undefined ? text : cutText(text, maxLength));
  // If the app shows another page, the editor closes as if the user had tapped "完成".
  useRegisterOverlayCovering(OverlayCoveringId.TextEditor, isOpen, { onLeaveForRoute: finish });

  return (
    <FullscreenLayer visible={isOpen} onBack={close} style={styles.screen}>
      <KeyboardAvoidingView style={styles.fill}>
        <View style={[styles.header, { paddingTop: top + 8 }]}>
          <View style={styles.headerLeft}>
            <PressableExt accessibilityLabel="关闭" hitSlop={12} onPress={close}>
              <Icon name="close" size={24} />
            </PressableExt>
          </View>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <View style={styles.headerRight}>
            <PressableExt accessibilityLabel="完成" hitSlop={12} onPress={finish}>
              <Text style={styles.done}>完成</Text>
            </PressableExt>
          </View>
        </View>
        <View style={[styles.body, { paddingBottom: Math.max(bottom, 8) }]}>
          <EditorField session={session} />
          <Text style={styles.counter}>
            {maxLength === undefined ? text.length : `${text.length}/${maxLength}`}
          </Text>
        </View>
      </KeyboardAvoidingView>
    </FullscreenLayer>
  );
}

/**
 * Has its own state, because the content of a portal gets new props one render late. On a phone, an
 * outdated `selection` would undo the first change of the text.
 */
function EditorField({ session }: { session: TextEditorSession }) {
  const { text, type } = useFullscreenTextEditorStore();
  // Keeps the cursor at the end of the text until the user moves it.
  const end = session.value.length;
  const [caret, setCaret] = useState<TextInputProps['selection']>({ start: end, end });
  // Focuses the field only after the opening animation. Before that, the field is still below the
  // screen, and a browser would scroll to it.
  const input = useRef<TextInputInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), FULLSCREEN_ENTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <TextInputExt.Native
      accessibilityLabel={session.title}
      ref={input}
      selection={caret}
      onSelectionChange={() => setCaret(undefined)}
      multiline
      scrollEnabled
      value={text}
      onChangeText={type}
      placeholder={session.placeholder}
      maxLength={session.maxLength}
      style={styles.input}
    />
  );
}
