import type { ContentItem } from '@/shared/chat/message-content';
import { renameSpeaker } from './rename-speaker';
import type { AgentPrologue } from './types';

const opening = (...speakers: (string | undefined)[]): AgentPrologue => ({
  type: 'user-or-agent:message',
  contents: speakers.map((character): ContentItem => ({ type: 'text', value: '嗯', character })),
  dialogue_choices: ['好'],
});

test.each([
  [
    'the lines of both prologues',
    opening('阿初'),
    opening(' 阿初 '),
    '阿初',
    '小满',
    ['小满'],
    ['小满'],
  ],
  [
    'no other speaker',
    opening('阿初', '店员', undefined),
    opening('店员'),
    '阿初',
    '小满',
    ['小满', '店员', undefined],
    null,
  ],
  ['no line if the name is empty', opening('阿初'), undefined, '阿初', ' ', null, null],
  [
    'the only speaker if the character had no name',
    opening('阿初'),
    undefined,
    '',
    '小满',
    ['小满'],
    null,
  ],
  [
    'no line if several speakers could be the character',
    opening('阿初', '店员'),
    undefined,
    '',
    '小满',
    null,
    null,
  ],
  ['no line without a speaker', opening(undefined), undefined, '', '小满', null, null],
])(
  'a new name applies to %s',
  (_, prologue, minichat_prologue, from, to, speakers, minichatSpeakers) => {
    const draft = { userFields: { nickname: from }, prologue, minichat_prologue };
    expect(renameSpeaker(draft, to)).toEqual({
      ...(speakers && { prologue: opening(...speakers) }),
      ...(minichatSpeakers && { minichat_prologue: opening(...minichatSpeakers) }),
    });
  },
);
