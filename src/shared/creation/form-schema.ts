import type { ValueOf } from '@/shared/util/types';
import type {
  CharacterDraftRelationship,
  CharacterDraftUserFields,
  CharacterProfile,
} from './types';

export type CharacterFormFieldDef = {
  widget: 'text' | 'chipSingle' | 'multiline' | 'imageSingle' | 'imageGrid';
  fieldKey: keyof CharacterDraftUserFields;
  label: string;
  required?: boolean;
  hint?: string;
  placeholder?: string;
  imageSlotVariant?: 'cover' | 'avatar';
  imageAspectRatio?: readonly [width: number, height: number];
  gridSlotCount?: number;
  gridImageMin?: number;
  gridImageMax?: number;
};

export type CharacterProfileSectionDef = {
  key: keyof Pick<CharacterProfile, '年龄' | '性格描述' | '表达风格' | '外貌特征' | '其他'>;
  title: string;
  required?: boolean;
  placeholder: string;
  defaultExpanded?: boolean;
  /** True if the form shows the section outside the profile. */
  hideInProfileSection?: boolean;
};

type DraftValidateConfig = {
  introImageLimits: { min: number; max: number };
  requiredUserFieldKeys: readonly (keyof CharacterDraftUserFields)[];
  requiredRelationshipKeys: readonly (keyof CharacterDraftRelationship)[];
};

export const CREATION_DRAFT_VALIDATE_CONFIG: DraftValidateConfig = {
  introImageLimits: { min: 0, max: 3 },
  requiredUserFieldKeys: ['nickname', 'gender', 'portrait_url'],
  requiredRelationshipKeys: ['thresholds'],
};

const { introImageLimits } = CREATION_DRAFT_VALIDATE_CONFIG;

const BASIC_FIELDS: readonly CharacterFormFieldDef[] = [
  { widget: 'text', fieldKey: 'nickname', label: '昵称', required: true },
  { widget: 'chipSingle', fieldKey: 'gender', label: '性别', required: true },
  {
    widget: 'multiline',
    fieldKey: 'introduction',
    label: '简介',
    hint: '仅用于人物卡介绍，不影响人设',
    placeholder: '一句话介绍角色身份与特点，例如：签约演员，戏路偏古装与都市',
  },
  {
    widget: 'imageSingle',
    fieldKey: 'portrait_url',
    label: '角色形象',
    required: true,
    imageSlotVariant: 'cover',
    imageAspectRatio: [9, 16],
  },
  {
    widget: 'imageGrid',
    fieldKey: 'intro_images',
    label: '形象照',
    gridSlotCount: introImageLimits.max,
    gridImageMin: introImageLimits.min,
    gridImageMax: introImageLimits.max,
    imageAspectRatio: [9, 16],
  },
  {
    widget: 'imageSingle',
    fieldKey: 'avatar_url',
    label: '头像',
    imageSlotVariant: 'avatar',
    imageAspectRatio: [1, 1],
  },
];

const PROFILE_SECTIONS: readonly CharacterProfileSectionDef[] = [
  {
    key: '年龄',
    title: '年龄',
    required: true,
    placeholder: '如：25岁',
    hideInProfileSection: true,
  },
  {
    key: '性格描述',
    title: '性格描述',
    placeholder: '性格关键词、对谁热对谁冷、情绪触发点等',
    defaultExpanded: true,
  },
  {
    key: '表达风格',
    title: '表达风格',
    placeholder: '句长、口头禅、是否用表情包、语气冷热等',
    defaultExpanded: true,
  },
  {
    key: '外貌特征',
    title: '外貌特征',
    placeholder: '身高体型、发型、穿着风格等',
    defaultExpanded: true,
  },
  {
    key: '其他',
    title: '其他',
    placeholder: '可选：可用 ## 标题分段填写兴趣爱好、社会关系、行为模式与技巧等补充档案',
    defaultExpanded: true,
  },
];

export const CHARACTER_DRAFT_FORM_SCHEMA = {
  userFields: { basic: BASIC_FIELDS },
  relationship: { sectionTitle: '与用户的关系' },
  profile: { sectionTitle: '人格档案', sections: PROFILE_SECTIONS },
};

export const REQUIRED_PROFILE_SECTION_KEYS = PROFILE_SECTIONS.filter(
  (section) => section.required,
).map((section) => section.key);

/** Whether the character editor was opened from a story's cast. */
export const CharacterFormKind = { Default: 'default', SkitCast: 'skitCast' } as const;
export type CharacterFormKind = ValueOf<typeof CharacterFormKind>;

export const CREATION_SKIT_INEFFECTIVE_TITLE_MARK = '(剧本模式不生效)';

const ALWAYS_INEFFECTIVE_IDS: readonly string[] = ['relationship', 'stickers'];

export const CHARACTER_SKIT_CAST_FORM: { ineffectiveIds: readonly string[] } = {
  ineffectiveIds: ['introduction', '其他', 'relationship', 'prologue', 'stickers'],
};

/** `id` names a form field, a profile section or another section of the editor. */
export function resolveTitleMark(
  formKind: CharacterFormKind,
  id: string | undefined,
): string | undefined {
  if (!id) return undefined;
  const isIneffective =
    ALWAYS_INEFFECTIVE_IDS.includes(id) ||
    (formKind === CharacterFormKind.SkitCast &&
      CHARACTER_SKIT_CAST_FORM.ineffectiveIds.includes(id));
  return isIneffective ? CREATION_SKIT_INEFFECTIVE_TITLE_MARK : undefined;
}

export function resolveSectionTitleExtras(
  formKind: CharacterFormKind,
  definition: CharacterFormFieldDef | CharacterProfileSectionDef,
): { tipText: string | undefined; titleMark: string | undefined } {
  const id = 'key' in definition ? definition.key : definition.fieldKey;
  return {
    tipText: 'hint' in definition ? definition.hint : undefined,
    titleMark: resolveTitleMark(formKind, id),
  };
}
