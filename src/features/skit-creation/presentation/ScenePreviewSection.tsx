import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { CreationImagePicker } from '@/features/creation-image/pick/CreationImagePicker';
import { CreationImageCropMode } from '@/features/creation-image/types';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { MediaSceneType } from '@/shared/chat/sessions';
import { CreationAiSourceText } from '@/shared/creation/ai-source-text';
import { getChatBackgroundUrl } from '@/shared/creation/draft-images';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { createSkitEdit } from '../createSkitEdit';

const setCover = createSkitEdit(SkitDraftHelper.setCover);
const setDefaultCover = createSkitEdit(SkitDraftHelper.setDefaultCover);
const setChatBackground = createSkitEdit(SkitDraftHelper.setChatBackgroundUri);

const getAiSourceDraft = () => {
  const { userFields } = useSkitCreateStore.getState().draft;
  return CreationAiSourceText.fromDraft({ userFields });
};

/** The story's cover and its chat background. */
export const ScenePreviewSection = memo(function ScenePreviewSection() {
  const captureWork = useCaptureWork();
  const cover = useSkitCreateStore(({ draft }) => SkitDraftHelper.getSceneImageUri(draft));
  const firstMemberImages = useSkitCreateStore(
    useShallow(({ draft }) => SkitDraftHelper.getFirstMemberImages(draft)),
  );
  const background = useSkitCreateStore(({ draft }) => getChatBackgroundUrl(draft));
  useEffect(() => setDefaultCover(), [cover, firstMemberImages]);

  const shared = {
    layout: 'fill',
    scene_type: MediaSceneType.Background,
    emptyActionLabel: '添加',
    getAiSourceDraft,
    captureWork,
  } as const;
  return (
    <View style={styles.row}>
      <View style={styles.column}>
        <FormSection title="剧本封面" required>
          <CreationImagePicker
            {...shared}
            imageUrl={cover || firstMemberImages.image_url}
            emptyTitle="剧本封面"
            emptyHint="用于封面展示，推荐足够吸引人的图片"
            accessibilityLabel="添加剧本封面"
            trackName="剧本封面"
            cropMode={CreationImageCropMode.Full}
            onPicked={setCover}
            successMessage="已更新剧本封面"
          />
        </FormSection>
      </View>
      <View style={styles.column}>
        <FormSection title="聊天背景" titleMark="(选填)">
          <CreationImagePicker
            {...shared}
            imageUrl={background}
            emptyTitle="聊天背景"
            emptyHint="作为聊天界面背景，推荐有沉浸感、氛围感的图片"
            accessibilityLabel="添加聊天背景"
            trackName="聊天背景"
            onPicked={({ image_url }) => setChatBackground(image_url)}
            successMessage="已更新聊天背景"
            showClear
            onClear={() => setChatBackground('')}
          />
          {!background && <DoubleTapShield />}
        </FormSection>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  column: { flex: 1 },
});
