import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { assertPublishDraft } from './publish-checks';
import { SKIT_DRAFT_DEFAULT } from './skit/skit-draft';
import type { CharacterDraft } from './types';

/** Stored drafts may contain any value in any field. */
type LooseDraft = {
  userFields?: object;
  relationship?: object;
  profile?: object;
  access_permit?: string;
};

function makeDraft({ userFields, relationship, profile, ...rest }: LooseDraft): CharacterDraft {
  const base = CHARACTER_DRAFT_DEFAULT;
  return {
    ...base,
    userFields: { ...base.userFields, nickname: '林深', portrait_url: 'p.webp', ...userFields },
    relationship: { ...base.relationship, ...relationship },
    profile: { ...base.profile, 年龄: '25岁', ...profile },
    ...rest,
  } as CharacterDraft;
}

const goal = { category: '工作', desc: '升职', completedAt: '2024-05-01' };

test.each<[string, LooseDraft]>([
  ['private without tags', {}],
  ['a section that holds null', { profile: { 性格描述: null } }],
  ['no list of completed goals', { profile: { 已完成目标: undefined } }],
  [
    'goals that differ in their date',
    { profile: { 已完成目标: [goal, { ...goal, completedAt: null }] } },
  ],
  ['four images, one of them blank', { userFields: { intro_images: ['1', ' ', '2', '3'] } }],
])('accepts a complete character: %s', (_, changes) => {
  expect(() => assertPublishDraft(makeDraft(changes))).not.toThrow();
});

test.each<[LooseDraft, string]>([
  [{ userFields: { nickname: ' ' } }, '发布前请补齐以下信息：\n• 昵称'],
  [{ relationship: { thresholds: {} } }, '发布前请补齐以下信息：\n• 与用户的关系'],
  [{ userFields: { nickname: 7 } }, '基本信息「nickname」必须填写有效文本'],
  [{ userFields: { introduction: { text: '' } } }, '基本信息「introduction」必须是文本'],
  [{ userFields: { gender: 9 } }, '基本信息「gender」必须选择有效性别'],
  [{ userFields: { portrait_url: 7 } }, '基本信息「portrait_url」必须填写有效文本'],
  [{ relationship: { thresholds: ['朋友'] } }, '亲密度阈值必须是对象结构，发布前请修正'],
  [
    { relationship: { thresholds: { '0': '朋友' } } },
    '亲密度阈值未填写完整，发布前请修正：\n• 至少需要配置 2 个有效阈值',
  ],
  [
    { relationship: { thresholds: { abc: '', ' ': '朋友', '0x10': '恋人', '-1.5e2': '路人' } } },
    '亲密度阈值未填写完整，发布前请修正：\n• 阈值 abc 不是有效数字\n• 阈值 abc 的阶段名为空\n• 存在未填写数值的阈值项\n• 阈值 0x10 不是有效数字',
  ],
  [
    { profile: { '【性格】': '' } },
    '人格档案一级键「【性格】」格式无效，请使用不带括号的段落名后再发布',
  ],
  [{ profile: { 性格描述: 7 } }, '人格档案「性格描述」必须是文本'],
  [{ access_permit: 'public' }, '发布前请至少选择 1 个内容标签'],
  [{ profile: { 已完成目标: null } }, '人格档案「已完成目标」必须是数组结构'],
  [{ profile: { 已完成目标: [{ desc: '升职' }] } }, '人格档案「已完成目标」存在无效记录'],
  [
    { profile: { 已完成目标: [goal, { ...goal }] } },
    '人格档案「已完成目标」存在重复记录，请合并后再发布',
  ],
  [
    { userFields: { intro_images: ['1', '2', '3', '4'] } },
    '形象照最多 3 张，当前 4 张，请删减后再发布',
  ],
])('rejects %j', (changes, message) => {
  expect(() => assertPublishDraft(makeDraft(changes))).toThrow(new Error(message));
});

test('checks new characters and new stories against their own requirements', () => {
  expect(() => assertPublishDraft(CHARACTER_DRAFT_DEFAULT)).toThrow(
    new Error('发布前请补齐以下信息：\n• 昵称\n• 角色形象\n• 年龄'),
  );
  expect(() => assertPublishDraft(SKIT_DRAFT_DEFAULT)).toThrow(new Error('请添加参演角色'));
});
