import { SkitCharacterType } from '@/shared/chat/sessions';
import { isTrimmedEmpty } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { getSkitPlayerCharacter } from './skit/cast';
import { SkitDraftHelper } from './skit/skit-draft';
import type { CharacterDraft, SkitCastSlot, SkitDraft } from './types';

/** The purpose of a `hasCharacterMeaningfulContent` call. */
export const CharacterMeaningfulContentScene = {
  AutoGenerate: 'auto_generate',
  /** Also checks the portrait. */
  DraftChange: 'draft_change',
} as const;
export type CharacterMeaningfulContentScene = ValueOf<typeof CharacterMeaningfulContentScene>;

export function hasCharacterMeaningfulContent(
  { userFields, profile, relationship }: CharacterDraft,
  { scene }: { scene: CharacterMeaningfulContentScene },
): boolean {
  const texts = [
    userFields.nickname,
    userFields.introduction,
    scene === CharacterMeaningfulContentScene.DraftChange ? userFields.portrait_url : '',
    profile.年龄,
    profile.性格描述,
    profile.表达风格,
    profile.外貌特征,
    profile.其他,
    relationship.description,
  ];
  return texts.some((text) => !isTrimmedEmpty(text));
}

export function hasSkitMeaningfulContent(draft: SkitDraft): boolean {
  const { characters, bible, sample_dialogue, plot_chapters } = SkitDraftHelper.getProfile(draft);
  const { nickname, introduction } = draft.userFields;
  return (
    hasSkitCastMeaningfulContent(characters) ||
    [bible, sample_dialogue, nickname, introduction].some((text) => !isTrimmedEmpty(text)) ||
    // Ignores titles, because the first chapter of a new draft already has one.
    plot_chapters.some(({ content }) => !isTrimmedEmpty(content)) ||
    draft.prologue.contents.length > 0
  );
}

export function hasSkitCastMeaningfulContent(characters: readonly SkitCastSlot[]): boolean {
  return (
    getSkitPlayerCharacter(characters) !== undefined ||
    characters.some(
      ({ type, agent_user_id, role }) =>
        type === SkitCharacterType.Npc || Boolean(agent_user_id) || !isTrimmedEmpty(role),
    )
  );
}
