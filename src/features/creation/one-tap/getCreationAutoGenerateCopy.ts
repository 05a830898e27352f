import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { AgentMode } from '@/shared/chat/sessions';

export type CreationAutoGenerateCopy = {
  pageTitle: string;
  entryLabel: string;
  ideaLabel: string;
  submitLabel: string;
  trackName: string;
  successMessage: string;
  tip?: string;
  placeholder?: string;
};

export function getCreationAutoGenerateCopy({
  isModify,
  mode,
  entry,
}: {
  /** Whether the draft has content on which the AI can build. */
  isModify: boolean;
  mode: AgentMode;
  entry: CreationAutoGenerateEntry;
}): CreationAutoGenerateCopy {
  const noun = mode === AgentMode.Character ? '角色' : '剧本';
  if (entry === CreationAutoGenerateEntry.Import) {
    return {
      ...makeTitles('导入', noun),
      ideaLabel: '第三方设定',
      trackName: `${noun}一键导入`,
      successMessage: '导入完成，您可以继续调整',
      tip: '支持 DeepSeek/豆包/GPT 等第三方设定',
      placeholder: '从 DeepSeek、豆包、GPT 等复制完整设定后粘贴到此处',
    };
  }
  return {
    ...makeTitles(isModify ? '修改' : '生成', noun),
    ideaLabel: isModify ? '修改思路' : '创作想法',
    trackName: `${noun}一键生成`,
    successMessage: '生成完成，您可以继续调整',
  };
}

function makeTitles(verb: string, noun: string) {
  return {
    pageTitle: `一键${verb}${noun}`,
    entryLabel: `一键${verb}`,
    submitLabel: `开始${verb}`,
  };
}
