import { isSpeakableTextContentItem } from '@/shared/chat/content-items';
import { SkitCharacterType } from '@/shared/chat/sessions';
import { trimText } from '@/shared/util/text';
import { assertPublishContentTagCount } from '../content-tags';
import type { SkitDraft, SkitStepCheckResult } from '../types';
import { getSceneImageUri } from './fields';
import { findDuplicateCharacterName } from './names';
import { getProfile } from './profile';

export function validateStep2CastRequired(draft: SkitDraft): SkitStepCheckResult {
  const { characters } = getProfile(draft);
  if (!characters.some((slot) => slot.type === SkitCharacterType.Npc)) {
    return { ok: false, message: '请添加参演角色' };
  }
  const duplicate = findDuplicateCharacterName(draft);
  if (duplicate) return { ok: false, message: `角色名「${duplicate}」重复，请修改后再继续` };
  return { ok: true };
}

export function validateStep2Required(draft: SkitDraft): SkitStepCheckResult {
  const castCheck = validateStep2CastRequired(draft);
  if (!castCheck.ok) return castCheck;
  const hasWords = draft.prologue?.contents.some(
    (item) => isSpeakableTextContentItem(item) && trimText(item.value) !== '',
  );
  return hasWords ? { ok: true } : { ok: false, message: '请填写开场白' };
}

/** The first cast member's portrait may serve as the cover. */
export function validateStep3Required(draft: SkitDraft): SkitStepCheckResult {
  const [firstSlot] = getProfile(draft).characters;
  if (!getSceneImageUri(draft) && !trimText(firstSlot?.card.userFields.portrait_url)) {
    return { ok: false, message: '请添加剧本封面' };
  }
  if (!trimText(draft.userFields.nickname)) return { ok: false, message: '请填写剧本名称' };
  return { ok: true };
}

export function assertPublishDraft(draft: SkitDraft): void {
  for (const validate of [validateStep2Required, validateStep3Required]) {
    const result = validate(draft);
    if (!result.ok) throw new Error(result.message);
  }
  assertPublishContentTagCount(draft);
}
