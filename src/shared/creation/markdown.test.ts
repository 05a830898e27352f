import { CHARACTER_DRAFT_DEFAULT } from './character-draft';
import { draftToMarkdown, genderLabel, skitCastPersonaJsonToMarkdown } from './markdown';
import type { CharacterDraft } from './types';

test.each([
  [1, '男'],
  [2, '女'],
  [0, '未知'],
  [3, '未知'],
  [undefined, '未知'],
])('shows the gender %s as %s', (gender, label) => {
  expect(genderLabel(gender)).toBe(label);
});

test("omits blank sections of a cast member's persona", () => {
  expect(skitCastPersonaJsonToMarkdown({ 外貌特征: ' 高 ', 性格描述: '冷' })).toBe(
    '# 外貌特征\n\n高\n\n# 性格描述\n\n冷',
  );
  expect(skitCastPersonaJsonToMarkdown({ 外貌特征: ' ', 性格描述: '冷' })).toBe('# 性格描述\n\n冷');
});

const draft = {
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: {
    ...CHARACTER_DRAFT_DEFAULT.userFields,
    nickname: ' 林深 ',
    gender: 1,
    introduction: ' 演员',
    avatar_url: 'a.webp',
    intro_images: [' ', ' i.webp '],
  },
  relationship: { thresholds: { '400': '朋友', '0': '陌生人' } },
  profile: { 近期目标: {}, 已完成目标: [] },
} as unknown as CharacterDraft;

test('prints a character with its images, relationship and profile', () => {
  expect(draftToMarkdown(draft)).toBe(`## 基本信息
- **昵称**：林深
- **性别**：男
- **简介**： 演员

## 形象与素材

**头像**

![头像](a.webp)

**形象照**

![形象照](i.webp)


## 关系设定
\`\`\`json
{
  "thresholds": {
    "0": "陌生人",
    "400": "朋友"
  }
}
\`\`\`

## 身份档案 profile
\`\`\`json
{
  "近期目标": {},
  "已完成目标": []
}
\`\`\``);
});

test('omits the image block if all images are blank', () => {
  const userFields = {
    ...CHARACTER_DRAFT_DEFAULT.userFields,
    avatar_url: ' ',
    intro_images: [' '],
  };
  expect(draftToMarkdown({ userFields })).toBe(`## 基本信息
- **性别**：未知


## 关系设定
\`\`\`json
{}
\`\`\`

## 身份档案 profile
\`\`\`json
{}
\`\`\``);
});
