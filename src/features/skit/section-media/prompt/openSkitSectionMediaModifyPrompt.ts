import type { SkitSectionMedia } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { promptDrafts } from './promptDrafts';
import {
  type ModifiedPrompt,
  SkitSectionMediaModifyPromptContent,
} from './SkitSectionMediaModifyPromptContent';

/** Images of the session's character or story, which the player can choose as reference images. */
export type CharacterRefer = { avatar_url?: string | null; standing_url?: string | null };

type ModifyPromptRequest = {
  item: SkitSectionMedia;
  characterRefer?: CharacterRefer | null;
  /** Closes the sheet when the player leaves the story. */
  storyClosedSignal: AbortSignal;
};

/**
 * Lets the player edit the prompt and the reference images of an item. Returns null if the sheet
 * closes without a result. The changes are kept until the caller calls `onAccepted`, because the
 * server may reject them.
 */
export async function openSkitSectionMediaModifyPrompt({
  item: { media_id, value, prompt, refer_image_urls },
  characterRefer,
  storyClosedSignal,
}: ModifyPromptRequest): Promise<(ModifiedPrompt & { onAccepted: () => void }) | null> {
  const draftKey = media_id ?? value;
  const result = await pageSheet.open({
    title: '修改提示词',
    theme: ColorTone.Dark,
    maxHeightRatio: 0.88,
    content: SkitSectionMediaModifyPromptContent,
    params: {
      draftKey,
      prompt,
      refer_image_urls,
      character_avatar_url: characterRefer?.avatar_url,
      character_standing_url: characterRefer?.standing_url,
      storyClosedSignal,
    },
  });
  if (!result.ok) return null;
  const { data } = result;
  const onAccepted = () => {
    // The player may have made further changes while the request was running.
    const { text, images } = promptDrafts.read(draftKey);
    const hasSameImages = images.join() === data.refer_image_urls.join();
    if (text.trim() === data.prompt && hasSameImages) promptDrafts.clear(draftKey);
  };
  return { ...data, onAccepted };
}
