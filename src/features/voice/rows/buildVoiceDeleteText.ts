import { trimText } from '@/shared/util/text';

/** Returns the text of the deletion dialog. The `agents` would lose the voice. */
export function buildVoiceDeleteText(
  voiceName: string,
  agents: readonly { nickname: string }[],
): string {
  const question = `确定永久删除“${voiceName}”吗？此操作无法撤销。`;
  if (agents.length === 0) return question;
  const names = agents.map(({ nickname }) => trimText(nickname) || '未命名作品').join('、');
  return `角色（${names}）正在使用该音色。删除后这些角色将不再使用该音色。\n\n${question}`;
}
