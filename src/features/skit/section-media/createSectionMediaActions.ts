import { openSkitSectionMediaHabitSettings } from '@/features/model-config/openSkitSectionMediaHabitSettings';
import { showFailure } from '@/platform/server/showFailure';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import {
  type SkitSectionMedia,
  SkitSectionMediaKind,
  SkitSectionMediaStatus,
  toSectionMediaKind,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import { message as toast } from '@/ui/overlays/toast/message';
import { confirmSkitSectionMediaGenerateIntro } from './confirmSkitSectionMediaGenerateIntro';
import { notifySkitSectionMediaResult } from './notifySkitSectionMediaResult';
import { openSkitSectionMediaItemActions } from './openSkitSectionMediaItemActions';
import {
  type CharacterRefer,
  openSkitSectionMediaModifyPrompt,
} from './prompt/openSkitSectionMediaModifyPrompt';
import { SkitSectionMediaClient } from './SkitSectionMediaClient';
import type { SectionMediaInput } from './sectionMedias';
import { findSection, toSectionKey } from './sectionMessages';

type GenerateOptions = SectionMediaInput & {
  /** Skips the explanation of the cost, for players who have generated an item before. */
  skipIntro?: boolean;
  /** The id of a failed item that the new one replaces. */
  media_id?: string;
  /** Called once the server has the item. */
  onAccepted?: () => void;
};

const SCENE = MediaPromptFrameworkScene.SkitSection;

/** Creates the actions for a story's images and videos. They show failures as toasts. */
export function createSectionMediaActions(
  readStory: () => { sessionId: string; characterRefer?: CharacterRefer | null },
  storyClosedSignal: AbortSignal,
) {
  const generate = async (
    kind: SkitSectionMediaKind,
    message: ChatMessage,
    { skipIntro = false, ...input }: GenerateOptions = {},
  ): Promise<void> => {
    const { sessionId } = readStory();
    try {
      if (warnIfBusy(sessionId, message, kind)) return;
      if (!skipIntro) {
        if (!(await confirmSkitSectionMediaGenerateIntro())) return;
        // Checks again, because the first tap of a double tap may have started an item in the
        // meantime.
        if (warnIfBusy(sessionId, message, kind)) return;
      }
      if (kind === SkitSectionMediaKind.Video) {
        toast.info('视频生成中（预计2~6分钟，调低品质/时长可加快），请耐心…');
      }
      const result = await SkitSectionMediaClient.generateItem({
        ...readHabit(kind),
        ...input,
        session_id: sessionId,
        message,
        kind,
      });
      if (result) notifySkitSectionMediaResult(result);
    } catch (error) {
      showFailure(error);
    }
  };

  const modifyPrompt = async (item: SkitSectionMedia, message: ChatMessage) => {
    const input = await openSkitSectionMediaModifyPrompt({
      item,
      characterRefer: readStory().characterRefer,
      storyClosedSignal,
    });
    if (input) {
      await generate(toSectionMediaKind(item.type), message, { skipIntro: true, ...input });
    }
  };

  const remove = async ({ media_id }: SkitSectionMedia, message: ChatMessage) => {
    if (!media_id) return;
    try {
      const section = toSectionKey(readStory().sessionId, message);
      await SkitSectionMediaClient.deleteMedia({ ...section, media_id });
    } catch (error) {
      showFailure(error, '删除失败');
    }
  };

  const openItemActions = (item: SkitSectionMedia, message: ChatMessage): void => {
    const { prompt, refer_image_urls, media_id, status } = item;
    const isRetry = status === SkitSectionMediaStatus.Failed;
    openSkitSectionMediaItemActions({
      item,
      onRegenerate: () =>
        void generate(toSectionMediaKind(item.type), message, {
          skipIntro: true,
          prompt,
          refer_image_urls,
          media_id: isRetry ? media_id : undefined,
        }),
      onModifyPrompt: () => void modifyPrompt(item, message),
      onDelete: () => void remove(item, message),
    });
  };

  return {
    generate,
    openItemActions,
    openHabitSettings: () => openSkitSectionMediaHabitSettings({ scene: SCENE }),
  };
}

/** Each section can have one pending image and one pending video. */
function warnIfBusy(sessionId: string, message: ChatMessage, kind: SkitSectionMediaKind): boolean {
  const section = findSection(toSectionKey(sessionId, message)) ?? message;
  const isGeneratingItem = SkitSectionMediaClient.isGeneratingItem(section, kind);
  if (isGeneratingItem) toast.info('请等待当前任务完成');
  return isGeneratingItem;
}

/** Returns the player's generation settings in the format of the request. */
function readHabit(kind: SkitSectionMediaKind) {
  const { art_style_id, prompt_framework_ids, generate_media } = UserHabit.getSnapshot();
  const isVideo = kind === SkitSectionMediaKind.Video;
  const prefs = isVideo ? generate_media.video : generate_media.image;
  return {
    art_style: art_style_id,
    prompt_framework_id: prompt_framework_ids[SCENE] || undefined,
    model_row_id: prefs.model_row_id.trim() || undefined,
    ...(isVideo ? { video_params: prefs.video_params } : { image_params: prefs.image_params }),
  };
}
