import {
  type AgentAccessPermit,
  type ContentScale,
  patchProfileContentScale,
  type SkitPov,
} from '@/shared/chat/sessions';
import { trimText, truncateText } from '@/shared/util/text';
import { applyChatBackgroundUrlChange } from '../draft-images';
import {
  CREATION_CONTENT_TAG_MAX_COUNT,
  SKIT_BIBLE_MAX_LEN,
  SKIT_CREATOR_NOTE_MAX_LEN,
  SKIT_IDEA_MAX_LEN,
  SKIT_OUTPUT_SETTINGS_MAX_LEN,
  SKIT_SAMPLE_DIALOGUE_MAX_LEN,
  SKIT_SYNOPSIS_MAX_LEN,
  SKIT_TITLE_MAX_LEN,
  type SkitDraft,
  type SkitDraftUserFields,
} from '../types';
import { getProfile, patchProfile, withProfile } from './profile';

function patchUserFields(draft: SkitDraft, patch: Partial<SkitDraftUserFields>): SkitDraft {
  return { ...draft, userFields: { ...draft.userFields, ...patch } };
}

export function hasIdeaText(draft: SkitDraft): boolean {
  return trimText(getProfile(draft).idea.text) !== '';
}

export function setIdeaText(draft: SkitDraft, text: string): SkitDraft {
  return patchProfile(draft, { idea: { text: truncateText(text, SKIT_IDEA_MAX_LEN) } });
}

export function setContentScale(draft: SkitDraft, scale: ContentScale): SkitDraft {
  return withProfile(draft, patchProfileContentScale(getProfile(draft), scale));
}

export function setPov(draft: SkitDraft, pov: SkitPov): SkitDraft {
  return patchProfile(draft, { write_style: { ...getProfile(draft).write_style, pov } });
}

export function setBible(draft: SkitDraft, text: string): SkitDraft {
  return patchProfile(draft, { bible: truncateText(text, SKIT_BIBLE_MAX_LEN) });
}

export function setOutputSettings(draft: SkitDraft, text: string): SkitDraft {
  return patchProfile(draft, {
    output_settings: truncateText(text, SKIT_OUTPUT_SETTINGS_MAX_LEN),
  });
}

export function setSampleDialogue(draft: SkitDraft, text: string): SkitDraft {
  return patchProfile(draft, {
    sample_dialogue: truncateText(text, SKIT_SAMPLE_DIALOGUE_MAX_LEN),
  });
}

export function setNickname(draft: SkitDraft, text: string): SkitDraft {
  return patchUserFields(draft, { nickname: truncateText(text, SKIT_TITLE_MAX_LEN) });
}

export function setIntroduction(draft: SkitDraft, text: string): SkitDraft {
  return patchUserFields(draft, { introduction: truncateText(text, SKIT_SYNOPSIS_MAX_LEN) });
}

export function setCreatorNote(draft: SkitDraft, text: string): SkitDraft {
  return { ...draft, creator_note: truncateText(text, SKIT_CREATOR_NOTE_MAX_LEN) };
}

export function setAccessPermit(draft: SkitDraft, permit: AgentAccessPermit): SkitDraft {
  return { ...draft, access_permit: permit };
}

export function addContentTagId(draft: SkitDraft, tagId: string): SkitDraft {
  const id = trimText(tagId);
  const tagIds = draft.content_tag_ids;
  if (!id || tagIds.length >= CREATION_CONTENT_TAG_MAX_COUNT || tagIds.includes(id)) return draft;
  return { ...draft, content_tag_ids: [...tagIds, id] };
}

export function removeContentTagId(draft: SkitDraft, tagId: string): SkitDraft {
  return { ...draft, content_tag_ids: draft.content_tag_ids.filter((id) => id !== tagId) };
}

/** Returns the cover. Stored drafts may lack the image list. */
export function getSceneImageUri(draft: SkitDraft): string {
  return trimText(draft.userFields.intro_images?.[0]);
}

export function setSceneImageUri(draft: SkitDraft, uri: string): SkitDraft {
  const address = trimText(uri);
  return patchUserFields(draft, { intro_images: address ? [address] : [] });
}

/** Also sets the story's avatar. */
export function setCover(
  draft: SkitDraft,
  { image_url, avatar_url }: { image_url: string; avatar_url: string },
): SkitDraft {
  return patchUserFields(setSceneImageUri(draft, image_url), { avatar_url });
}

/** Returns the images of the first cast member, which serve as the default cover and avatar. */
export function getFirstMemberImages({ profile }: SkitDraft) {
  const userFields = profile.characters[0]?.card.userFields;
  return {
    image_url: trimText(userFields?.portrait_url),
    avatar_url: trimText(userFields?.avatar_url),
  };
}

export function setDefaultCover(draft: SkitDraft): SkitDraft {
  const images = getFirstMemberImages(draft);
  return images.image_url && !getSceneImageUri(draft) ? setCover(draft, images) : draft;
}

export function setChatBackgroundUri(draft: SkitDraft, uri: string): SkitDraft {
  return { ...draft, userFields: applyChatBackgroundUrlChange(draft.userFields, uri) };
}
