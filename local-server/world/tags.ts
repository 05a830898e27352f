const TAG_NAMES = [
  '治愈',
  '恋爱',
  '都市',
  '古风',
  '悬疑',
  '校园',
  '奇幻',
  '科幻',
  '江湖',
  '美食',
  '动物',
  '喜剧',
  '冒险',
] as const;
export type TagName = (typeof TAG_NAMES)[number];

export const TAGS = TAG_NAMES.map((name, index) => ({ tag_id: String(index + 1), name }));

export function tagIdOf(name: TagName): string {
  return String(TAG_NAMES.indexOf(name) + 1);
}
