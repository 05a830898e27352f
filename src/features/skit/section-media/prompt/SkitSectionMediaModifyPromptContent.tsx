import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useNewest } from '@/ui/hooks/useNewest';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { useTheme } from '@/ui/theme/useTheme';
import { openSkitReferImageActions } from './openSkitReferImageActions';
import { promptDrafts } from './promptDrafts';
import { ReferImageRow } from './ReferImageRow';
import { upsertReferImage } from './referImages';
import { useResumePageSheetOnReturn } from './useResumePageSheetOnReturn';

type ModifyPromptParams = {
  /**
   * Identifies the image or video. The player's changes are kept under this key until a new item is
   * generated from them.
   */
  draftKey: string;
  prompt: string;
  refer_image_urls: readonly string[];
  character_avatar_url?: string | null;
  character_standing_url?: string | null;
  /** Closes the sheet when the player leaves the story. */
  storyClosedSignal: AbortSignal;
};

export type ModifiedPrompt = { prompt: string; refer_image_urls: string[] };

/** Lets the player edit the prompt and the reference images of an image or video. */
export function SkitSectionMediaModifyPromptContent({
  params,
  isOpen,
  resolve,
  reject,
}: PageSheetContentProps<ModifyPromptParams, ModifiedPrompt>) {
  const { draftKey, storyClosedSignal, character_avatar_url, character_standing_url } = params;
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const newestIsOpen = useNewest(isOpen);
  const [kept] = useState(() => promptDrafts.read(draftKey));
  const [text, setText] = useState(kept.text || params.prompt);
  const [images, setImages] = useState(
    kept.text || kept.images.length > 0 ? kept.images : params.refer_image_urls,
  );
  const [isTyping, setIsTyping] = useState(false);
  useResumePageSheetOnReturn();
  useEffect(() => promptDrafts.write(draftKey, { text, images }), [text, images]);
  useEffect(() => {
    const close = () => reject();
    storyClosedSignal.addEventListener('abort', close);
    return () => storyClosedSignal.removeEventListener('abort', close);
  }, []);

  const chooseImage = (place: number) =>
    openSkitReferImageActions({
      images,
      place,
      characterAvatarUrl: character_avatar_url,
      characterStandingUrl: character_standing_url,
      isWanted: () => newestIsOpen.current,
      onPicked: (address) => setImages((now) => upsertReferImage(now, address, place)),
    });

  const label = [styles.label, { color: colors.onSurfaceVariant }];
  const prompt = text.trim();
  return (
    <View style={styles.root}>
      <ScrollViewExt
        // While the field has the focus, a drag scrolls its text and not the form.
        scrollEnabled={!isTyping}
        keyboardDismissMode="none"
        style={styles.root}
        contentContainerStyle={styles.form}
      >
        <Text style={label}>提示词</Text>
        <TextInputExt.Native
          multiline
          scrollEnabled
          accessibilityLabel="提示词"
          placeholder="描述想要生成的画面…"
          value={text}
          onChangeText={setText}
          onFocus={() => setIsTyping(true)}
          onBlur={() => setIsTyping(false)}
          style={[styles.field, GROWING, { backgroundColor: colors.surfaceElevated }]}
        />
        <Text style={[label, styles.nextLabel]}>参考图</Text>
        <ReferImageRow
          images={images}
          onChoose={chooseImage}
          onRemove={(place) => setImages((now) => now.filter((_, index) => index !== place))}
        />
      </ScrollViewExt>
      <View style={[styles.footer, { paddingBottom: 12 + bottom, borderTopColor: colors.divider }]}>
        <WeChatPrimaryButton
          title="用此提示词生成"
          disabled={!prompt}
          onPress={() => resolve({ prompt, refer_image_urls: [...images] })}
          style={styles.submit}
        />
      </View>
    </View>
  );
}

/** Without this, the field doesn't grow in a browser. */
const GROWING: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  root: { flex: 1 },
  form: { padding: 16 },
  label: { marginBottom: 8, fontSize: 13, lineHeight: 20 },
  // The image row below has its own space at the top, for the buttons that remove an image.
  nextLabel: { marginTop: 20, marginBottom: 0 },
  field: {
    minHeight: 120,
    maxHeight: 220,
    padding: 12,
    borderRadius: 12,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
  footer: { paddingTop: 12, paddingHorizontal: 16, borderTopWidth: StyleSheet.hairlineWidth },
  submit: { marginTop: 0 },
});
