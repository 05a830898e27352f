import { AgentMode } from '@/shared/chat/sessions';
import { isPlainObject, toTrimmedStringOrUndefined } from '@/shared/util/values';
import { assertPublishContentTagCount } from './content-tags';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  CREATION_DRAFT_VALIDATE_CONFIG,
  REQUIRED_PROFILE_SECTION_KEYS,
} from './form-schema';
import { countIntroImages, displayDraftMissingPaths, getDraftMissingPaths } from './missing-fields';
import { SkitDraftHelper } from './skit/skit-draft';
import {
  type CharacterDraft,
  type CharacterDraftUserFields,
  type CharacterProfile,
  type CreationDraft,
  UserGender,
} from './types';

const RELATIONSHIP_THRESHOLD_MIN_COUNT = 2;
const DECIMAL_NUMBER = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

export function assertPublishDraft(draft: CreationDraft): void {
  if (draft.mode === AgentMode.Skit) SkitDraftHelper.assertPublishDraft(draft);
  else assertPublishCharacterDraft(draft);
  assertPublicTexts(draft.userFields);
}

function assertPublicTexts(userFields: CreationDraft['userFields']): void {
  for (const key of ['nickname', 'introduction'] as const) {
    if (userFields[key] != null && typeof userFields[key] !== 'string') {
      throw new Error(`基本信息「${key}」必须是文本`);
    }
  }
}

/**
 * Throws the error of the first check that fails. Stored drafts may contain any value in any field,
 * so types are checked too.
 */
export function assertPublishCharacterDraft(draft: CharacterDraft): void {
  const missingPaths = getDraftMissingPaths(draft);
  if (missingPaths.length > 0) {
    throw new Error(`发布前请补齐以下信息：\n${displayDraftMissingPaths(missingPaths)}`);
  }
  assertUserFieldText(draft.userFields, 'nickname');
  if (!Object.values(UserGender).includes(draft.userFields.gender)) {
    throw new Error('基本信息「gender」必须选择有效性别');
  }
  assertUserFieldText(draft.userFields, 'portrait_url');
  assertThresholds(draft.relationship.thresholds);
  assertProfileTexts(draft.profile);
  assertPublishContentTagCount(draft);
  assertCompletedGoals(draft.profile.已完成目标);
  assertIntroImageCount(draft.userFields.intro_images);
}

function assertUserFieldText(
  userFields: CharacterDraftUserFields,
  key: keyof CharacterDraftUserFields,
): void {
  if (!toTrimmedStringOrUndefined(userFields[key])) {
    throw new Error(`基本信息「${key}」必须填写有效文本`);
  }
}

function assertThresholds(thresholds: unknown): void {
  if (!isPlainObject(thresholds)) {
    throw new Error('亲密度阈值必须是对象结构，发布前请修正');
  }
  const entries = Object.entries(thresholds);
  const problems = entries.flatMap(([key, stage]) => listThresholdProblems(key.trim(), stage));
  if (entries.length < RELATIONSHIP_THRESHOLD_MIN_COUNT) {
    problems.unshift(`至少需要配置 ${RELATIONSHIP_THRESHOLD_MIN_COUNT} 个有效阈值`);
  }
  if (problems.length > 0) {
    const lines = problems.map((problem) => `• ${problem}`);
    throw new Error(`亲密度阈值未填写完整，发布前请修正：\n${lines.join('\n')}`);
  }
}

function listThresholdProblems(threshold: string, stage: unknown): string[] {
  if (!threshold) return ['存在未填写数值的阈值项'];
  const problems: string[] = [];
  if (!DECIMAL_NUMBER.test(threshold) || !Number.isFinite(Number(threshold))) {
    problems.push(`阈值 ${threshold} 不是有效数字`);
  }
  if (!toTrimmedStringOrUndefined(stage)) problems.push(`阈值 ${threshold} 的阶段名为空`);
  return problems;
}

function assertProfileTexts(profile: CharacterProfile): void {
  const bracketedKey = Object.keys(profile).find((key) => /[【】]/.test(key));
  if (bracketedKey !== undefined) {
    throw new Error(`人格档案一级键「${bracketedKey}」格式无效，请使用不带括号的段落名后再发布`);
  }
  for (const { key } of CHARACTER_DRAFT_FORM_SCHEMA.profile.sections) {
    if (profile[key] != null && typeof profile[key] !== 'string') {
      throw new Error(`人格档案「${key}」必须是文本`);
    }
  }
  for (const key of REQUIRED_PROFILE_SECTION_KEYS) {
    if (!toTrimmedStringOrUndefined(profile[key])) {
      throw new Error(`人格档案「${key}」必须填写有效文本`);
    }
  }
}

function assertCompletedGoals(goals: unknown): void {
  if (goals === undefined) return;
  if (!Array.isArray(goals)) throw new Error('人格档案「已完成目标」必须是数组结构');
  const seen = new Set<string>();
  for (const goal of goals) {
    if (
      !isPlainObject(goal) ||
      typeof goal.category !== 'string' ||
      typeof goal.desc !== 'string'
    ) {
      throw new Error('人格档案「已完成目标」存在无效记录');
    }
    const identity = [goal.category, goal.desc, goal.completedAt ?? ''].join('\0');
    if (seen.has(identity)) {
      throw new Error('人格档案「已完成目标」存在重复记录，请合并后再发布');
    }
    seen.add(identity);
  }
}

function assertIntroImageCount(introImages: unknown): void {
  const { max } = CREATION_DRAFT_VALIDATE_CONFIG.introImageLimits;
  const count = countIntroImages(introImages);
  if (count > max) {
    throw new Error(`形象照最多 ${max} 张，当前 ${count} 张，请删减后再发布`);
  }
}
