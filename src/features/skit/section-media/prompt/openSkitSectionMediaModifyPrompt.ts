import type { SkitSectionMedia } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { promptDrafts } from './promptDrafts';
import {
  type ModifiedPrompt,
  SkitSectionMediaModifyPromptContent,
} from './SkitSectionMediaModifyPromptContent';

/** Pictures of the story's character; those that are missing are not offered. */
export type CharacterRefer = { avatar_url?: string | null; standing_url?: string | null };

type ModifyPromptRequest = {
  item: SkitSectionMedia;
  characterRefer?: CharacterRefer | null;
  /** The sheet ends with the story's page. */
  storyLeft: AbortSignal;
};

/** Lets the user rewrite what an item was made from; null when they close the sheet. */
export async function openSkitSectionMediaModifyPrompt({
  item: { media_id, value, prompt, refer_image_urls },
  characterRefer,
  storyLeft,
}: ModifyPromptRequest): Promise<ModifiedPrompt | null> {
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
      storyLeft,
    },
  });
  if (result.ok) promptDrafts.clear(draftKey);
  return result.ok ? result.data : null;
}
