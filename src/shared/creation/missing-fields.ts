import { trimText } from '@/shared/util/text';
import { isPlainObject } from '@/shared/util/values';
import {
  CHARACTER_DRAFT_FORM_SCHEMA,
  CREATION_DRAFT_VALIDATE_CONFIG,
  REQUIRED_PROFILE_SECTION_KEYS,
} from './form-schema';
import type { CharacterDraft, DraftPath } from './types';

const { userFields, relationship, profile } = CHARACTER_DRAFT_FORM_SCHEMA;

const LABELS_BY_PATH = new Map<string, string>([
  ['userFields', '基本信息'],
  ...userFields.basic.map((field) => [`userFields.${field.fieldKey}`, field.label] as const),
  ['relationship', relationship.sectionTitle],
  ['profile', profile.sectionTitle],
  ...profile.sections.map((section) => [`profile.${section.key}`, section.title] as const),
  ['content_tag_ids', '内容标签'],
  ['access_permit', '是否公开发布'],
]);

export function isDraftPathSkipped(path: DraftPath, skipPaths?: readonly DraftPath[]): boolean {
  const key = path.join('.');
  return (skipPaths ?? []).some((skipPath) => {
    const skipKey = skipPath.join('.');
    return key === skipKey || key.startsWith(`${skipKey}.`);
  });
}

export function countIntroImages(introImages: unknown): number {
  return Array.isArray(introImages) ? introImages.map(trimText).filter(Boolean).length : 0;
}

/** Returns the required fields that are still empty. Stored drafts may lack whole sections. */
export function getDraftMissingPaths(
  draft: Partial<CharacterDraft>,
  { skipPaths }: { skipPaths?: readonly DraftPath[] } = {},
): DraftPath[] {
  const { introImageLimits, requiredUserFieldKeys, requiredRelationshipKeys } =
    CREATION_DRAFT_VALIDATE_CONFIG;
  const missing: DraftPath[] = [];

  for (const section of ['userFields', 'relationship', 'profile'] as const) {
    if (draft[section] == null) missing.push([section]);
  }
  for (const key of requiredUserFieldKeys) {
    if (isEmptyValue(draft.userFields?.[key])) missing.push(['userFields', key]);
  }
  const introImageCount = countIntroImages(draft.userFields?.intro_images);
  for (let index = introImageCount; index < introImageLimits.min; index += 1) {
    missing.push(['userFields', 'intro_images', index]);
  }
  for (const key of requiredRelationshipKeys) {
    if (isEmptyValue(draft.relationship?.[key])) missing.push(['relationship']);
  }
  for (const key of REQUIRED_PROFILE_SECTION_KEYS) {
    if (isEmptyValue(draft.profile?.[key])) missing.push(['profile', key]);
  }
  return missing.filter((path) => !isDraftPathSkipped(path, skipPaths));
}

export function displayDraftMissingPaths(paths: readonly DraftPath[]): string {
  return paths.map((path) => `• ${formatPathLabel(path)}`).join('\n');
}

function isEmptyValue(value: unknown): boolean {
  if (typeof value === 'string') return value.trim() === '';
  if (Array.isArray(value)) return value.length === 0;
  if (isPlainObject(value)) return Object.keys(value).length === 0;
  return value == null;
}

function formatPathLabel(path: DraftPath): string {
  const [section, field, index] = path;
  if (section === undefined) return '未知字段';
  if (section === 'userFields' && field === 'intro_images') {
    const label = LABELS_BY_PATH.get('userFields.intro_images') ?? '形象照';
    return typeof index === 'number' ? `${label}（第 ${index + 1} 张）` : label;
  }
  const label = LABELS_BY_PATH.get(path.join('.'));
  if (label || path.length === 1) return label ?? String(section);
  const sectionLabel = LABELS_BY_PATH.get(String(section));
  return sectionLabel ? `${sectionLabel} · ${path.at(-1)}` : path.join(' / ');
}
