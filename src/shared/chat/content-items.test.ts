import {
  collectVisibleText,
  findFirstTranslatableContentIndex,
  getSkitSpeechSpeakerKey,
  stripContentsDollarFields,
  withContentItemPersistedAudio,
} from './content-items';
import type { ContentItem, UserOrAgentContent } from './message-content';

const plain: ContentItem = { type: 'text', value: '你好', character: '阿月' };
const decorated: ContentItem = {
  ...plain,
  $audioUrl: 'a.mp3',
  $audioDurationMs: 900,
  translation: { text: 'Hello', sourceText: '你好' },
};

test('removes metadata from items and returns items without metadata unchanged', () => {
  const content: UserOrAgentContent = {
    messageId: 'backend:1',
    type: 'user-or-agent:message',
    contents: [plain, decorated],
    $extraParams: {},
  };
  const stripped = stripContentsDollarFields(content) as UserOrAgentContent;
  expect(stripped).toStrictEqual({ ...content, contents: [plain, plain] });
  expect(stripped.contents?.[0]).toBe(plain);
  expect(stripContentsDollarFields(stripped)).toBe(stripped);
});

test('new audio without a duration removes the old duration', () => {
  const { $audioDurationMs, ...rest } = decorated;
  const voiced = withContentItemPersistedAudio(decorated, { $audioUrl: 'b.mp3' });
  expect(voiced).toStrictEqual({ ...rest, $audioUrl: 'b.mp3' });
});

const line = (character?: string): ContentItem => ({ type: 'text', value: '走吧', character });
const narration: ContentItem = { type: 'narrator', value: '夜深了' };

test.each<[string, ContentItem, string[] | undefined, boolean, string | null]>([
  ['a line with its own voice', line(' 阿月 '), ['阿月', '__NARRATOR__'], true, '阿月'],
  ['a voiceless line with a fallback', line('路人'), ['__NARRATOR__'], true, '__NARRATOR__'],
  ['a voiceless line without a fallback', line('路人'), ['__NARRATOR__'], false, null],
  ['fallback to a narrator without a voice', line('路人'), ['阿月'], true, null],
  ['a line that claims to be the narrator', line('__NARRATOR__'), ['__NARRATOR__'], true, null],
  ['a line without a speaker', line(), undefined, true, null],
  ['narration', narration, ['__NARRATOR__'], false, '__NARRATOR__'],
  ['narration without a voice', narration, ['阿月'], true, null],
  ['a line while the available voices are unknown', line('路人'), undefined, false, '路人'],
  ['a picture', { type: 'image', value: 'a.png', character: '阿月' }, undefined, true, null],
])('resolves the speaker: %s', (_, item, voiced, narratorVoiceFallback, expected) => {
  const voicedSpeakers = voiced && new Set(voiced);
  expect(getSkitSpeechSpeakerKey(item, { voicedSpeakers, narratorVoiceFallback })).toBe(expected);
});

test('collects visible text and finds the first translatable item', () => {
  const contents: ContentItem[] = [
    narration,
    { type: 'image', value: 'a.png' },
    { type: 'user-command', value: ' 下雨 ' },
    plain,
  ];
  expect(collectVisibleText(contents)).toBe('夜深了下雨你好');
  expect(findFirstTranslatableContentIndex(contents)).toBe(3);
  expect(collectVisibleText(undefined)).toBe('');
  expect(findFirstTranslatableContentIndex(undefined)).toBe(-1);
});
