import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AiGenerateQuotaHint } from '@/features/creation-kit/ai/AiGenerateQuotaHint';
import { CreationAiExpandTextArea } from '@/features/creation-kit/ai/CreationAiExpandTextArea';
import { useCreationAiTextExpand } from '@/features/creation-kit/ai/useCreationAiTextExpand';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { MediaSceneType } from '@/shared/chat/sessions';
import { CreationAiSourceText } from '@/shared/creation/ai-source-text';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { ART_STYLE_ALL } from '@/shared/generation/art-styles';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { message } from '@/ui/overlays/toast/message';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { StylePickerSheet } from '@/ui/pickers/StylePickerSheet';
import { useTheme } from '@/ui/theme/useTheme';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { ArtStyleRow } from './ArtStyleRow';
import { getCreationGenerateImageCopy } from './getCreationGenerateImageCopy';
import { ReferenceImage } from './ReferenceImage';
import { resolveGenerateRatioFromCropAspect } from './resolveGenerateRatioFromCropAspect';
import { showReferenceImageMenu } from './showReferenceImageMenu';
import { useCreationArtStyle } from './useCreationArtStyle';
import { useGenerateImage } from './useGenerateImage';
import { useImageInputs } from './useImageInputs';

/** Lets the user generate an image with AI instead of picking an existing one. */
export function CreationPortraitScreen() {
  const { colors } = useTheme();
  const paddingBottom = useBottomPadding(12);
  // Read only once, so that the page keeps its image pick even if another pick starts later.
  const [pick] = useState(readPick);
  const { pickId, scene, ratio, copy, proposedText } = pick;
  const { artStyle, chooseArtStyle } = useCreationArtStyle();
  const [isStyleSheetOpen, setIsStyleSheetOpen] = useState(false);
  useCloseWithPage(() => setIsStyleSheetOpen(false));
  const { description, referImage, setDescription, setReferImage } = useImageInputs(pickId, {
    proposedText,
    storedDescription: pick.storedDescription,
    referImage: pick.currentImage,
  });
  const usedText = CreationAiSourceText.effectiveText({
    userInput: description,
    defaultText: proposedText,
  });
  const { expand, expanding } = useCreationAiTextExpand({
    scene:
      scene === MediaSceneType.Standing
        ? AiGenerateTextScene.PortraitDesc
        : AiGenerateTextScene.BackgroundDesc,
    getSourceText: () => usedText,
    getExpandContext: () => ({ art_style: artStyle.id }),
    onExpanded: setDescription,
  });
  const { generating, generate } = useGenerateImage(pickId);

  const handleGenerate = () => {
    if (!usedText) return message.error(copy.emptyPromptError);
    void generate({
      scene_type: scene,
      prompt: usedText,
      art_style: artStyle.id,
      ...(referImage && { referImages: [referImage] }),
      ...(ratio && { ratio }),
    });
  };

  return (
    <View style={styles.page}>
      <CreationFormHeader title={copy.title} />
      <KeyboardAwareScrollViewExt style={styles.page} contentContainerStyle={styles.content}>
        <FormSection title="画风设置">
          <ArtStyleRow
            artStyle={artStyle}
            disabled={generating}
            onSelect={chooseArtStyle}
            onMorePress={() => setIsStyleSheetOpen(true)}
          />
        </FormSection>
        <FormSection title={copy.descLabel}>
          <CreationAiExpandTextArea
            value={description}
            onChangeText={setDescription}
            placeholder={copy.placeholder}
            accessibilityLabel={copy.descLabel}
            editable={!generating}
            onExpandPress={expand}
            expanding={expanding}
            expandTrackName={copy.expandTrackName}
          />
        </FormSection>
        <FormSection title={copy.refLabel}>
          <ReferenceImage
            address={referImage}
            disabled={generating}
            onChangePress={() => showReferenceImageMenu(scene, setReferImage)}
            onRemovePress={() => setReferImage(null)}
          />
          {!referImage && <DoubleTapShield />}
        </FormSection>
      </KeyboardAwareScrollViewExt>
      <View
        style={[
          styles.footer,
          {
            borderTopColor: colors.divider,
            backgroundColor: colors.footerBg,
            paddingBottom,
          },
        ]}
      >
        {/* Not in a toast, which would cover the back button until the image is ready. */}
        {generating ? (
          <Text accessibilityLiveRegion="polite" style={[styles.status, { color: colors.primary }]}>
            {copy.loading}
          </Text>
        ) : (
          <AiGenerateQuotaHint
            kind={AiGenerateMediaKind.Image}
            style={[styles.status, { color: colors.primary }]}
          />
        )}
        <WeChatPrimaryButton
          title={copy.generateLabel}
          trackName={copy.generateLabel}
          loading={generating}
          onPress={handleGenerate}
          style={styles.generate}
        />
      </View>
      <StylePickerSheet
        visible={isStyleSheetOpen}
        selectedId={artStyle.id}
        stylesList={ART_STYLE_ALL}
        onSelect={chooseArtStyle}
        onClose={() => setIsStyleSheetOpen(false)}
      />
    </View>
  );
}

function readPick() {
  const { pickId, scene_type, cropAspect, current_image_url, ai_source_draft, description } =
    useCreationImagePickStore.getState();
  const ratio = resolveGenerateRatioFromCropAspect(cropAspect);
  return {
    pickId,
    scene: scene_type,
    ratio,
    copy: getCreationGenerateImageCopy(scene_type, { ratio }),
    currentImage: current_image_url,
    storedDescription: description,
    // Uses only the draft that the caller passed for this image. A draft store may have another
    // work open.
    proposedText: ai_source_draft
      ? CreationAiSourceText.defaultText({
          kind: CreationAiSourceText.kindForScene(scene_type),
          draft: ai_source_draft,
        })
      : '',
  };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: 28, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 24 },
  footer: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  status: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
  generate: { marginTop: 0 },
});
