import {
  compactSystemSkillReturn,
  type LlmChatMessage,
  normalizeChatMessages,
} from './llm-messages';
import type { ChatMessageContent, SystemSkillReturnContent } from './message-content';

const skillReturn: SystemSkillReturnContent = {
  type: 'system:skill-return',
  messageId: 'backend:1',
  skillId: ' draw ',
  output: { pictures: ['a.png'] },
  systemWarn: '额度将尽',
};

const succeeded = '（历史）技能「draw」曾成功执行，完整输出已不可查阅。';
const failed = '（历史）技能「draw」曾执行失败，完整结果已不可查阅。';

test.each<[string, Partial<SystemSkillReturnContent>, { output: string; error: string }]>([
  ['without an error', {}, { output: succeeded, error: '' }],
  ['with an empty error', { error: '' }, { output: succeeded, error: '' }],
  [
    'with a long error',
    { error: '错'.repeat(300) },
    { output: failed, error: `${'错'.repeat(240)}...` },
  ],
  [
    'of a nameless skill',
    { skillId: ' ' },
    { output: succeeded.replace('draw', 'unknown'), error: '' },
  ],
])('shortens an earlier skill result %s', (_, fields, shrunk) => {
  const { systemWarn, ...kept } = { ...skillReturn, ...fields };
  expect(compactSystemSkillReturn({ ...skillReturn, ...fields })).toEqual({ ...kept, ...shrunk });
});

test("removes the app's metadata from all messages except system prompts", () => {
  const said: ChatMessageContent = {
    messageId: 'front:1',
    type: 'user-or-agent:message',
    datetime: '2026-01-02 03:04:05',
    contents: [
      {
        type: 'text',
        value: '你来了。',
        character: '林晚',
        translation: { text: 'You came.', sourceText: '你来了。' },
        $audioUrl: 'a.mp3',
      },
    ],
    skit_input_type: 'dialogue',
    direction_choices: ['离开'],
    dialogue_choices: ['坐。'],
    section_medias: [],
    debugInfos: {},
    billingInfo: {},
    $extraParams: { habit: {} },
  };
  const prompt: LlmChatMessage = { role: 'system', content: said };
  const plain: LlmChatMessage = { role: 'user', content: '你好' };
  const turn = { role: 'assistant', content: said, name: '林晚' };
  const notice: ChatMessageContent = {
    messageId: 'backend:2',
    type: 'system:notice',
    level: 'info',
    message: '对方已离开',
  };

  const messages = normalizeChatMessages([prompt, plain, turn, { role: 'user', content: notice }]);

  expect(messages).toEqual([
    prompt,
    plain,
    {
      role: 'assistant',
      content: {
        type: 'user-or-agent:message',
        datetime: '2026-01-02 03:04:05',
        contents: [{ type: 'text', value: '你来了。', character: '林晚' }],
        skit_input_type: 'dialogue',
      },
    },
    { role: 'user', content: { type: 'system:notice', level: 'info', message: '对方已离开' } },
  ]);
});
