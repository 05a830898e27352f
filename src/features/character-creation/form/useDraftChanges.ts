import { useMemo } from 'react';
import { patchPrologue } from '@/features/creation/opening-scene/patchPrologue';
import type { ContentItem } from '@/shared/chat/message-content';
import type { AgentPrologue, VoiceChoice } from '@/shared/creation/types';
import type { StickerIds } from '../stickers/stickerRules';
import type { CharacterForm } from './useCharacterForm';

/** Returns functions with which the form's sections change the current draft. */
export function useDraftChanges({ getDraft, patchDraft }: CharacterForm) {
  return useMemo(() => {
    const changePrologue = (patch: Partial<Omit<AgentPrologue, 'type'>>) =>
      patchDraft({ prologue: patchPrologue(getDraft().prologue, patch) });
    return {
      setVoice: ({ voice_material_id, display_name, effect_params }: VoiceChoice) =>
        patchDraft({ voice: { voice_material_id, display_name, effect_params } }),
      clearVoice: () => patchDraft({ voice: null }),
      setStoryContents: (contents: ContentItem[]) => changePrologue({ contents }),
      setChoices: (key: 'direction_choices' | 'dialogue_choices', choices: string[]) =>
        changePrologue({ [key]: choices }),
      /**
       * Sets a separate opening for chats on the mini phone, which then stop using the opening for
       * stories.
       */
      setMinichatContents: (contents: ContentItem[]) =>
        patchDraft({
          follow_prologue: false,
          minichat_prologue: patchPrologue(getDraft().minichat_prologue, { contents }),
        }),
      toggleFollow: () => patchDraft({ follow_prologue: getDraft().follow_prologue === false }),
      setTagIds: (content_tag_ids: string[]) => patchDraft({ content_tag_ids }),
      changeStickerIds: (change: (ids: StickerIds) => string[]) =>
        patchDraft({ sticker_media_ids: change(getDraft().sticker_media_ids ?? []) }),
    };
  }, [getDraft, patchDraft]);
}
