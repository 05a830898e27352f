import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ContentScale } from '@/shared/chat/sessions';
import { type GenerateChatPrefs, normalizeUserHabit } from './habit';
import {
  formatKeyValuePairs,
  formatUserHabitSummary,
  mergeGenerateChatIntoModelConfig,
  withMessageUserHabit,
} from './habit-in-requests';

const habit = normalizeUserHabit({});

test.each<[GenerateChatPrefs, object]>([
  [{ model_row_id: '' }, {}],
  [{ model_row_id: '', temperature: undefined }, {}],
  [
    { model_row_id: 'm2', temperature: 0, thinking: false },
    { model_row_id: 'm2', temperature: 0, thinking: false },
  ],
])('the preferences %j override %j in a model configuration', (preferences, changes) => {
  const config = { model_row_id: 'm1', temperature: 0.7, maxTokens: 900, thinking: true, topP: 1 };
  expect(mergeGenerateChatIntoModelConfig(config, preferences)).toEqual({ ...config, ...changes });
});

test('adds the current habit to the other parameters of a message', () => {
  const $extraParams = { output_length: 'more', habit: { content_scale: '限制级' } };
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents: [], $extraParams });
  expect(withMessageUserHabit(content, null)).toBe(content);
  expect(withMessageUserHabit(content, habit)).toEqual({
    ...content,
    $extraParams: { output_length: 'more', habit },
  });
});

test('a summary contains labels, or the value itself if it has no label', () => {
  expect(formatUserHabitSummary(habit)).toBe('模型=系统默认 尺度=常规 字数档=标准');
  const unusual = {
    ...habit,
    generate_chat: { model_row_id: 'm2' },
    content_scale: '12+' as ContentScale,
  };
  expect(formatUserHabitSummary(unusual)).toBe('模型=m2 尺度=12+ 字数档=标准');
});

test('omits pairs without a value, but keeps zero and false', () => {
  const pairs = [
    ['a', ''],
    ['b', null],
    ['c', undefined],
    ['d', 0],
    ['e', false],
  ] as const;
  expect(formatKeyValuePairs(pairs)).toBe('d=0 e=false');
});
