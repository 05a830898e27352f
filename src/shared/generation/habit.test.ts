import {
  createDefaultUserHabit,
  estimateAgentActivityDailyEnergy,
  mergeUserHabitPartial,
  normalizeUserHabit,
  readUserHabit,
  type UserHabitRecord,
} from './habit';

const emptyMediaPrefs = { model_row_id: '', image_params: {}, video_params: {} };

test.each([null, [], 'fast', {}])('replaces a habit stored as %j with the default', (value) => {
  expect(normalizeUserHabit(value)).toStrictEqual({
    typewriter_speed: 'normal',
    speech_autoplay_enabled: false,
    auto_expand_inspiration: false,
    composer_mode: 'dialogue',
    output_length: 'standard',
    content_scale: '16+',
    generate_chat: { model_row_id: '' },
    ai_activity: { enabled: true, post_interval_days: 3 },
    ai_life_refresh: { enabled: true },
    art_style_id: '',
    prompt_framework_ids: {},
    creation_art_style_id: '',
    generate_media: { image: emptyMediaPrefs, video: emptyMediaPrefs },
  });
});

test.each<[Record<string, unknown>, Partial<UserHabitRecord>]>([
  [{ typewriter_speed: 'FAST' }, { typewriter_speed: 'normal' }],
  [{ typewriter_speed: 'instant' }, { typewriter_speed: 'instant' }],
  [{ speech_autoplay_enabled: 'true' }, { speech_autoplay_enabled: false }],
  [{ composer_mode: 'continue' }, { composer_mode: 'dialogue' }],
  [{ composer_mode: 'direction' }, { composer_mode: 'direction' }],
  [{ output_length: 'extra' }, { output_length: 'extra' }],
  [{ output_length: 'endless' }, { output_length: 'standard' }],
  [{ content_scale: '全年龄' }, { content_scale: '16+' }],
  [
    { ai_activity: { post_interval_days: 3 } },
    { ai_activity: { enabled: false, post_interval_days: 3 } },
  ],
  [
    { ai_activity: { enabled: 1, post_interval_days: 5 } },
    { ai_activity: { enabled: true, post_interval_days: 8 } },
  ],
  [
    { ai_activity: { enabled: true, post_interval_days: '3' } },
    { ai_activity: { enabled: true, post_interval_days: null } },
  ],
  [{ ai_life_refresh: { enabled: 'false' } }, { ai_life_refresh: { enabled: true } }],
  [{ ai_life_refresh: {} }, { ai_life_refresh: { enabled: false } }],
  [{ art_style_id: ' romance ' }, { art_style_id: 'romance' }],
  [{ creation_art_style_id: 'custom' }, { creation_art_style_id: 'custom' }],
  [{ art_style_id: 'cubism' }, { art_style_id: '' }],
  [{ prompt_framework_ids: { skit_section: ' ', other: 7 } }, { prompt_framework_ids: {} }],
  [
    { prompt_framework_ids: { skit_section: null, chat_take: ' f1 ' } },
    { prompt_framework_ids: { chat_take: 'f1' } },
  ],
  [
    { generate_chat: { model_row_id: ' m1 ', temperature: '0.7', thinking: 'true' } },
    { generate_chat: { model_row_id: 'm1', temperature: 0.7 } },
  ],
  [{ generate_chat: ['m1'] }, { generate_chat: { model_row_id: '' } }],
])('normalises a stored %j to %j', (stored, cleaned) => {
  expect(normalizeUserHabit(stored)).toStrictEqual({ ...createDefaultUserHabit(), ...cleaned });
});

test.each([
  [['f1'], 'prompt_framework_ids 必须是对象'],
  [{ chat_take: 7 }, '提示词框架 id 必须是字符串：chat_take'],
])('rejects the prompt frameworks %j on saving and drops them on loading', (ids, message) => {
  const stored = { prompt_framework_ids: ids, composer_mode: 'direction' };
  expect(() => normalizeUserHabit(stored)).toThrow(new Error(message));
  expect(readUserHabit(stored)).toEqual({
    ...createDefaultUserHabit(),
    composer_mode: 'direction',
  });
});

describe('merging a partial change', () => {
  const habit = normalizeUserHabit({
    ai_activity: { enabled: true, post_interval_days: 8 },
    generate_chat: { model_row_id: 'm1', temperature: 0.7 },
    prompt_framework_ids: { skit_section: 'f1', chat_take: 'f2' },
    generate_media: { image: { model_row_id: 'i1' }, video: { model_row_id: 'v1' } },
  });

  test('changes only the given fields of a feature', () => {
    expect(mergeUserHabitPartial(habit, { ai_activity: { enabled: false } })).toEqual({
      ...habit,
      ai_activity: { enabled: false, post_interval_days: 8 },
    });
  });

  test('replaces models, media preferences and frameworks as a whole', () => {
    const change = {
      generate_chat: { model_row_id: 'm1' },
      prompt_framework_ids: {},
      generate_media: { image: { ...emptyMediaPrefs, model_row_id: 'i2' }, video: emptyMediaPrefs },
    };
    expect(mergeUserHabitPartial(habit, change)).toStrictEqual({ ...habit, ...change });
  });

  test('ignores undefined fields', () => {
    const change = { content_scale: '限制级', generate_chat: undefined } as const;
    expect(mergeUserHabitPartial(habit, change)).toEqual({ ...habit, content_scale: '限制级' });
  });
});

test.each([
  [1, 3, 13],
  [2, 3, 27],
  [1, 8, 5],
  [1, 1, 40],
  [1, 16, 3],
  [0, 3, 0],
  [1, 0, 0],
])('%d characters active every %d days cost %d energy a day', (friends, days, energy) => {
  expect(estimateAgentActivityDailyEnergy(friends, days)).toBe(energy);
});
