import type { ContentItem } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { resolveSkitSpeech, type SkitSpeechQueue } from './skitSpeech';

const item: ContentItem = { type: 'text', value: '走吧。', $audioDurationMs: 1500 };
const stored = { messageIdFromDb: 7 } as ChatMessage;
const queue: SkitSpeechQueue = {
  isContentSpeechEnabled: () => true,
  onContentSpeechPress: () => {},
};

test.each<[string, Partial<SkitSpeechQueue>, object]>([
  ['is idle', { activeSpeechJobId: 'skit-speech:7:1' }, { state: 'idle', durationSec: 2 }],
  ['is about to play', { activeSpeechJobId: 'skit-speech:7:0' }, { state: 'loading' }],
  [
    'is playing, with a known duration',
    {
      activeSpeechJobId: 'skit-speech:7:0',
      activeSpeechPhase: 'playing',
      speechDurationByJobId: new Map([['skit-speech:7:0', 3]]),
    },
    { state: 'playing', durationSec: 3 },
  ],
])('resolves the speech state of a line that %s', (_, fields, speech) => {
  const target = { message: stored, contentIndex: 0, item };
  expect(resolveSkitSpeech(target, { ...queue, ...fields })).toMatchObject(speech);
});

test("offers no speech for a reply that isn't stored yet", () => {
  const message = { ...stored, messageIdFromDb: undefined };
  expect(resolveSkitSpeech({ message, contentIndex: 0, item }, queue)).toBeNull();
});
