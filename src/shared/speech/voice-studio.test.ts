import {
  getVoiceStudioCloneScript,
  getVoiceStudioPreviewText,
  resolveVoiceStudioScriptLanguage,
  speechRateUiToApi,
  type VoiceStudioScriptLanguage,
} from './voice-studio';

test.each([
  [0.5, -50],
  [1, 0],
  [1.15, 15],
  [1.5, 50],
])("converts the speed %p to the vendor's value %p", (rate, apiRate) => {
  expect(speechRateUiToApi(rate)).toBe(apiRate);
});

test.each([0.49, 1.51, Number.NaN, Number.POSITIVE_INFINITY])('rejects the speed %p', (rate) => {
  expect(() => speechRateUiToApi(rate)).toThrow(
    new Error(`语速倍率须在 0.5～1.5 之间，当前为 ${rate}`),
  );
});

test.each<[string, VoiceStudioScriptLanguage | undefined, VoiceStudioScriptLanguage]>([
  [' en_male_adam ', 'zh', 'en'],
  ['zh_female_vivi', 'ja', 'ja'],
  ['zh_female_vivi', undefined, 'zh'],
  ['multi_ja_female', undefined, 'ja'],
  ['Loud_Japanese_Girl', undefined, 'ja'],
  ['ICL_9f2', 'other', 'other'],
])('speaker "%s" with language %s reads %s', (speakerId, language, expected) => {
  expect(resolveVoiceStudioScriptLanguage({ speakerId, language })).toBe(expected);
});

test.each([
  ['  ', 'speakerId 为空，无法推断试听语种'],
  [' ICL_9f2 ', '无法推断试听语种：speakerId=ICL_9f2 且未传入 language'],
])('the language of speaker "%s" is unknown', (speakerId, message) => {
  expect(() => resolveVoiceStudioScriptLanguage({ speakerId })).toThrow(new Error(message));
});

test('rejects a language without texts', () => {
  const language = 'constructor' as VoiceStudioScriptLanguage;
  expect(() => getVoiceStudioPreviewText(language)).toThrow('未知试听语种：constructor');
  expect(() => getVoiceStudioCloneScript(language)).toThrow('未知读稿语种：constructor');
});
