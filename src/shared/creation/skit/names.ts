import { trimText } from '@/shared/util/text';
import type { SkitCharacterCard, SkitDraft } from '../types';
import { withNickname } from './cards';
import { getProfile } from './profile';

export function requireName(name: string): string {
  const trimmed = trimText(name);
  if (!trimmed) throw new Error('角色名不能为空');
  return trimmed;
}

/** Returns the trimmed names in cast order. Members without a name are left out. */
export function listCharacterNames(draft: SkitDraft, excludeCharacterId?: string): string[] {
  return getProfile(draft)
    .characters.filter((slot) => slot.id !== excludeCharacterId)
    .map((slot) => trimText(slot.card.userFields.nickname))
    .filter(Boolean);
}

export function findDuplicateCharacterName(draft: SkitDraft): string | undefined {
  return listCharacterNames(draft).find((name, index, names) => names.indexOf(name) < index);
}

export function ensureUniqueCharacterName(
  draft: SkitDraft,
  name: string,
  { excludeCharacterId }: { excludeCharacterId?: string } = {},
): string {
  const base = trimText(name) || '未命名角色';
  const taken = listCharacterNames(draft, excludeCharacterId);
  let unique = base;
  for (let number = 2; taken.includes(unique); number += 1) unique = `${base} ${number}`;
  return unique;
}

export function withUniqueName(
  draft: SkitDraft,
  card: SkitCharacterCard,
  name: string,
  excludeCharacterId?: string,
): SkitCharacterCard {
  return withNickname(card, ensureUniqueCharacterName(draft, name, { excludeCharacterId }));
}
