import { UserHabit } from '@/platform/user/habit/UserHabit';
import {
  createDefaultGenerateChat,
  type UserHabitPartial,
  type UserHabitRecord,
} from '@/shared/generation/habit';
import type { GenerateMediaKindPrefs, GenerateMediaPrefs } from '@/shared/generation/media-prefs';

/** The part of the user's preferences that the sheet edits. */
export type ModelConfigPrefs = Pick<
  UserHabitRecord,
  'generate_chat' | 'art_style_id' | 'prompt_framework_ids'
> &
  GenerateMediaPrefs;

export function createDraftFromHabit(): ModelConfigPrefs {
  const { generate_chat, art_style_id, prompt_framework_ids, generate_media } =
    UserHabit.getSnapshot();
  return { generate_chat, art_style_id, prompt_framework_ids, ...generate_media };
}

export function createDefaultDraft(): ModelConfigPrefs {
  const kindDefaults: GenerateMediaKindPrefs = {
    model_row_id: '',
    image_params: {},
    video_params: {},
  };
  return {
    generate_chat: createDefaultGenerateChat(),
    art_style_id: '',
    prompt_framework_ids: {},
    image: kindDefaults,
    video: kindDefaults,
  };
}

export function habitPartialFromDraft({
  image,
  video,
  ...fields
}: ModelConfigPrefs): UserHabitPartial {
  return { ...fields, generate_media: { image, video } };
}
