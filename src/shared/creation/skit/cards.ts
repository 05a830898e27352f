import { trimText } from '@/shared/util/text';
import { CHARACTER_DRAFT_DEFAULT } from '../character-draft';
import { type CharacterDraft, type SkitCharacterCard, UserGender } from '../types';

type SkitCharacterCardFields = Partial<SkitCharacterCard['userFields']> & {
  profile?: Record<string, unknown>;
  voice?: SkitCharacterCard['voice'];
};

export function createSkitCharacterCard(fields: SkitCharacterCardFields = {}): SkitCharacterCard {
  const { profile } = fields;
  return {
    userFields: {
      nickname: trimText(fields.nickname),
      introduction: trimText(fields.introduction),
      gender: fields.gender ?? UserGender.Unknown,
      portrait_url: trimText(fields.portrait_url),
      avatar_url: trimText(fields.avatar_url),
    },
    profile: {
      年龄: trimText(profile?.年龄),
      性格描述: trimText(profile?.性格描述),
      表达风格: trimText(profile?.表达风格),
      外貌特征: trimText(profile?.外貌特征),
    },
    voice: fields.voice ?? null,
  };
}

export function extractSkitCharacterCardFromDraft(draft: CharacterDraft): SkitCharacterCard {
  return createSkitCharacterCard({
    ...draft.userFields,
    profile: draft.profile,
    voice: draft.voice,
  });
}

export function skitCharacterCardToCharacterDraft(card: SkitCharacterCard): CharacterDraft {
  return {
    ...CHARACTER_DRAFT_DEFAULT,
    userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, ...card.userFields },
    profile: { ...CHARACTER_DRAFT_DEFAULT.profile, ...card.profile },
    voice: card.voice ?? null,
  };
}

export function withNickname(card: SkitCharacterCard, nickname: string): SkitCharacterCard {
  return { ...card, userFields: { ...card.userFields, nickname } };
}

/**
 * Updates a cast member's card, except the name and introduction, from the character that the
 * member is bound to.
 */
export function resolveSkitCharacterCard(
  slotCard: SkitCharacterCard,
  liveCard?: SkitCharacterCard | null,
): SkitCharacterCard {
  if (!liveCard) return slotCard;
  const { nickname, introduction } = slotCard.userFields;
  return {
    ...liveCard,
    userFields: {
      ...liveCard.userFields,
      nickname: trimText(nickname) || liveCard.userFields.nickname,
      introduction,
    },
  };
}
