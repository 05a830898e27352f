import { router } from 'expo-router';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import { TrackEventType } from '@/shared/analytics/events';
import { sharedConfig } from '@/shared/config/settings';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { BlinkBorder, type BlinkHandle } from './BlinkBorder';
import { getLastQuestion } from './lastQuestion';

const { min, max } = sharedConfig.questionLength;

const drafts = createTypedDrafts({ text: '' });
const PLACE = 'ask';
const setText = (text: string) => drafts.write(PLACE, { text });

export type AskInputHandle = BlinkHandle & { setValue: (text: string) => void; focus: () => void };

type AskInputProps = {
  ref?: Ref<AskInputHandle>;
  onSubmit: (question: string) => void;
  isLoading?: boolean;
};

const openArticle = () =>
  router.navigate({ pathname: '/article', params: { articleId: 'how-to-improve-accuracy' } });

export function AskInput({ ref, onSubmit, isLoading = false }: AskInputProps) {
  const { colors } = useTheme();
  const { text } = drafts.useDraft(PLACE);
  const userId = useCurrentUser()?.user_id;
  const input = useRef<TextInputInstance>(null);
  const frame = useRef<BlinkHandle>(null);
  const button = useRef<BlinkHandle>(null);
  useImperativeHandle(ref, () => ({
    setValue: setText,
    focus: () => input.current?.focus(),
    startBlink: () => {
      frame.current?.startBlink();
      button.current?.startBlink();
    },
  }));

  // Reloads the stored question after a sign-in, because it belongs to one user.
  useEffect(() => {
    void getLastQuestion().then((question) => {
      // Keeps text that was entered while the question was loading.
      if (question && !drafts.read(PLACE).text) setText(question);
    });
  }, [userId]);

  const question = text.trim();
  const isOff = question === '' || isLoading;
  const submit = () => {
    if (question.length < min || question.length > max) {
      message.error(`问题长度需在 ${min}～${max} 个字符之间`);
      return;
    }
    dismissKeyboard();
    onSubmit(question);
  };

  return (
    <View style={styles.container}>
      <BlinkBorder ref={frame} style={styles.frame}>
        <TextInputExt.Native
          ref={input}
          multiline
          autoGrow={false}
          value={text}
          onChangeText={setText}
          maxLength={max}
          placeholder="说说你最近的困惑或不确定的事，《易经》会给你答案"
          placeholderTextColor={colors.textTertiaryOnLight}
          accessibilityLabel="想问的事"
          style={[
            styles.input,
            {
              color: colors.onSurface,
              backgroundColor: colors.surface,
              borderColor: colors.surface,
            },
          ]}
        />
        <BlinkBorder ref={button} borderWidth={4} style={styles.submitFrame}>
          <TrackReport name="提交问卜问题" event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel="开始占卜"
              dismissKeyboard={false}
              disabled={isOff}
              onPress={submit}
              style={[
                styles.submit,
                { backgroundColor: isOff ? colors.surfaceDisabled : colors.primary },
              ]}
            >
              {isLoading ? (
                <Text style={{ color: colors.onSurfaceDisabled }}>...</Text>
              ) : (
                <Icon
                  name="magnify"
                  size={24}
                  color={isOff ? colors.onSurfaceDisabled : colors.onPrimary}
                />
              )}
            </PressableExt>
          </TrackReport>
        </BlinkBorder>
      </BlinkBorder>
      <TrackReport name="如何提高准确率" event={TrackEventType.Click}>
        <PressableExt accessibilityRole="link" onPress={openArticle} style={styles.link}>
          <Text style={[styles.linkText, { color: colors.textSecondaryOnLight }]}>
            如何提高准确率
          </Text>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { paddingHorizontal: 14 },
  frame: { borderRadius: 18 },
  input: {
    height: 180,
    paddingTop: 16,
    paddingBottom: 0,
    paddingHorizontal: 16,
    // The border reserves space for the button. Long text would scroll through padding.
    borderBottomWidth: 60,
    borderRadius: 16,
    fontSize: 17,
    lineHeight: 26,
    textAlignVertical: 'top',
  },
  submitFrame: { position: 'absolute', right: 4, bottom: 4, borderRadius: 28 },
  submit: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  link: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: 4 },
  linkText: { fontSize: 13, lineHeight: 18, textDecorationLine: 'underline' },
});
