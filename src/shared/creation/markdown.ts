import { trimText, trimTextList } from '@/shared/util/text';
import { type CharacterDraft, type SkitCharacterCard, UserGender } from './types';

export function genderLabel(gender: number | null | undefined): string {
  if (gender === UserGender.Male) return '男';
  if (gender === UserGender.Female) return '女';
  return '未知';
}

export function skitCastPersonaJsonToMarkdown(
  profile: Partial<SkitCharacterCard['profile']>,
): string {
  return (['外貌特征', '性格描述'] as const)
    .filter((section) => trimText(profile[section]))
    .map((section) => `# ${section}\n\n${trimText(profile[section])}`)
    .join('\n\n');
}

export function draftToMarkdown(draft: Partial<CharacterDraft>): string {
  return [
    ...formatBasics(draft.userFields),
    '',
    ...formatImages(draft.userFields),
    '',
    '## 关系设定',
    ...formatJsonBlock(draft.relationship),
    '',
    '## 身份档案 profile',
    ...formatJsonBlock(draft.profile),
  ].join('\n');
}

function formatBasics(userFields: CharacterDraft['userFields'] | undefined): string[] {
  const lines = ['## 基本信息'];
  const nickname = trimText(userFields?.nickname);
  if (nickname) lines.push(`- **昵称**：${nickname}`);
  lines.push(`- **性别**：${genderLabel(userFields?.gender)}`);
  if (userFields?.introduction) lines.push(`- **简介**：${userFields.introduction}`);
  return lines;
}

function formatImages(userFields: CharacterDraft['userFields'] | undefined): string[] {
  const blocks = [
    { title: '头像', urls: trimTextList([userFields?.avatar_url]) },
    { title: '肖像', urls: trimTextList([userFields?.portrait_url]) },
    { title: '形象照', urls: trimTextList(userFields?.intro_images) },
  ].filter((block) => block.urls.length > 0);
  if (blocks.length === 0) return [];
  return [
    '## 形象与素材',
    '',
    ...blocks.flatMap(({ title, urls }) => [
      `**${title}**`,
      '',
      ...urls.flatMap((url) => [`![${title}](${url})`, '']),
    ]),
  ];
}

function formatJsonBlock(value: object | undefined): string[] {
  return ['```json', JSON.stringify(value ?? {}, null, 2), '```'];
}
