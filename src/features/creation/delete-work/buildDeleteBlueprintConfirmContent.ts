import type { CreationDeleteImpact } from './api';

const MAX_NAMED_SKITS = 5;

export function buildDeleteBlueprintConfirmContent({
  baseContent,
  skits,
}: CreationDeleteImpact & { baseContent: string }): string {
  if (skits.length === 0) return baseContent;
  const names = skits.slice(0, MAX_NAMED_SKITS).map((skit) => skit.nickname || '未命名剧本');
  const rest = skits.length > MAX_NAMED_SKITS ? `等共 ${skits.length} 部` : '';
  return [
    `以下剧本引用了该角色：${names.join('、')}${rest}。`,
    '删除后剧本仍保留；角色资料/微聊入口将不可用，封面若共用角色图片可能无法显示。',
    `\n\n${baseContent}`,
  ].join('');
}
