import { trimText } from '@/shared/util/text';
import type { CharacterDraftUserFields, CreationDraft } from './types';

/** The image fields of a draft or of a chat's counterpart. */
type ImageFields = {
  avatar_url?: string | null;
  portrait_url?: string | null;
  intro_images?: string[] | null;
  chat_backgrounds?: string[] | null;
};

type SyncedImages = Pick<CharacterDraftUserFields, 'avatar_url' | 'intro_images'>;

/** A new portrait also becomes the avatar and the only intro image. */
export function syncImagesFromPortraitUrl(url: string | null | undefined): Partial<SyncedImages> {
  const portraitUrl = trimText(url);
  return portraitUrl ? { avatar_url: portraitUrl, intro_images: [portraitUrl] } : {};
}

export function applyPortraitUrlChange<T extends object>(
  userFields: T | null | undefined,
  url: string | null | undefined,
) {
  return { ...userFields, portrait_url: trimText(url), ...syncImagesFromPortraitUrl(url) };
}

export function resolveAvatarUrl(userFields: ImageFields | null | undefined): string {
  return trimText(userFields?.avatar_url) || trimText(userFields?.portrait_url);
}

export function getChatBackgroundUrl(draft: CreationDraft): string {
  return resolveChatBackgroundUrl(draft.userFields);
}

export function resolveChatBackgroundUrl(
  userFields: ImageFields | null | undefined,
  { fallbackToIntro = false }: { fallbackToIntro?: boolean } = {},
): string {
  const background = trimText(userFields?.chat_backgrounds?.[0]);
  if (background || !fallbackToIntro) return background;
  return trimText(userFields?.intro_images?.[0]);
}

export function applyChatBackgroundUrlChange<T extends object>(
  userFields: T,
  url: string | null | undefined,
): T & { chat_backgrounds: string[] } {
  const background = trimText(url);
  return { ...userFields, chat_backgrounds: background ? [background] : [] };
}
