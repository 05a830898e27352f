import { showCreationImagePickMenu } from '@/features/creation-image/pick/showCreationImagePickMenu';
import { CreationImageCropMode } from '@/features/creation-image/types';
import { showTapFailure } from '@/platform/server/showFailure';
import { DiyAppearanceKind, MediaSceneType } from '@/shared/chat/sessions';
import { type CreationAiSourceDraft, CreationAiSourceText } from '@/shared/creation/ai-source-text';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { apiDiyAppearanceUpdate, type DiyAppearanceUpdate } from './api';
import { MOMENTS_COVER_ASPECT_H, MOMENTS_COVER_ASPECT_W } from './momentsCover';

type ChangeOptions = {
  /**
   * The id of the user's copy of the character or story whose image changes. Absent if users change
   * their own moments cover.
   */
  target_user_id?: string;
  /** Called once the server has changed the image. */
  onSuccess?: (response: { image_url: string }) => void;
  /** Whether the user is still on the page, checked after they chose an image from the album. */
  isWanted?: () => boolean;
};

export type DiyAppearanceOptions = ChangeOptions & {
  kind: DiyAppearanceKind;
  current_image_url: string | null;
  ai_source_draft: CreationAiSourceDraft;
};

/** Lets users choose the background of a chat or the cover of a moments page. */
export class DiyAppearance {
  static open(options: DiyAppearanceOptions): void {
    DiyAppearance.showSheet(options);
  }

  static openChatBackground({
    userFields: { introduction, nickname, intro_images },
    ...options
  }: ChangeOptions & {
    userFields: {
      introduction?: string;
      nickname?: string;
      intro_images?: readonly string[] | null;
    };
  }): void {
    DiyAppearance.open({
      ...options,
      kind: DiyAppearanceKind.ChatBackground,
      current_image_url: intro_images?.[0]?.trim() || null,
      ai_source_draft: CreationAiSourceText.fromDraft({ userFields: { introduction, nickname } }),
    });
  }

  static showSheet(options: DiyAppearanceOptions): void {
    const { kind, target_user_id, current_image_url, ai_source_draft, isWanted } = options;
    const target = { kind, target_user_id };
    showCreationImagePickMenu({
      cropMode: CreationImageCropMode.ImageOnly,
      scene_type: MediaSceneType.Background,
      cropAspect:
        kind === DiyAppearanceKind.MomentsCover
          ? { width: MOMENTS_COVER_ASPECT_W, height: MOMENTS_COVER_ASPECT_H }
          : null,
      current_image_url,
      ai_source_draft,
      isWanted,
      onPicked: ({ image_url }) => void update({ ...target, image_url }, options),
      extraOptions: [
        {
          key: 'reset',
          label: '重置',
          icon: 'refresh',
          onPress: () => void update({ ...target, reset: true }, options),
        },
      ],
    });
  }
}

async function update(change: DiyAppearanceUpdate, { onSuccess }: ChangeOptions): Promise<void> {
  const isReset = 'reset' in change;
  let response: { image_url: string };
  try {
    response = await withLoading(isReset ? '正在重置…' : '正在更新…', () =>
      apiDiyAppearanceUpdate({ bodyParams: change }),
    );
  } catch (error) {
    showTapFailure(error, '操作失败');
    return;
  }
  message.success(isReset ? '已重置' : '已更新');
  onSuccess?.(response);
}
