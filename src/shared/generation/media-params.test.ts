import {
  assertLlmImageReferenceInputs,
  formatGenerateMediaAspectRatioLabel,
  LlmImageReferencePolicy,
  llmVideoReferenceAudioDurationSeconds,
  llmVideoUsesCharacterVoice,
  parseGenerateMediaAspectRatio,
  parseLlmImageResolution,
  parseLlmVideoResolution,
} from './media-params';

test.each([
  [parseGenerateMediaAspectRatio, ' 16:9 ', '16:9'],
  [parseGenerateMediaAspectRatio, '9/16', null],
  [parseGenerateMediaAspectRatio, '16：9', null],
  [parseGenerateMediaAspectRatio, 1, null],
  [parseLlmImageResolution, ' 2k ', '2K'],
  [parseLlmImageResolution, '4K', null],
  [parseLlmVideoResolution, ' 720P ', '720P'],
  [parseLlmVideoResolution, '720p', null],
  [parseLlmVideoResolution, '4k', null],
])('%p of %p gives %p', (parse, value, parsed) => {
  expect(parse(value)).toBe(parsed);
});

test('a ratio from elsewhere has no label', () => {
  expect(formatGenerateMediaAspectRatioLabel('3:4')).toBe('竖屏 3:4');
  expect(formatGenerateMediaAspectRatioLabel('constructor' as '3:4')).toBe('');
});

test('the reference policy decides how many pictures a request may carry', () => {
  const required = { image: { reference_policy: LlmImageReferencePolicy.Required } };
  const forbidden = { image: { reference_policy: LlmImageReferencePolicy.Forbidden } };
  expect(() => assertLlmImageReferenceInputs(required, 0)).toThrow('至少需要 1 张参考图');
  expect(() => assertLlmImageReferenceInputs(required, 1)).not.toThrow();
  expect(() => assertLlmImageReferenceInputs(forbidden, 1)).toThrow('仅支持文生图');
  expect(() => assertLlmImageReferenceInputs(forbidden, 0)).not.toThrow();
  expect(() => assertLlmImageReferenceInputs(null, 9)).not.toThrow();
});

test('character voices need a model that takes reference audio', () => {
  const seconds = { min: 1.5, max: 8 };
  const able = {
    video: { supports_reference_audio: true, reference_audio_duration_seconds: seconds },
  };
  expect(llmVideoUsesCharacterVoice(able)).toBe(true);
  expect(llmVideoUsesCharacterVoice(able, false)).toBe(false);
  expect(llmVideoUsesCharacterVoice({ video: {} }, true)).toBe(false);
  expect(llmVideoReferenceAudioDurationSeconds(able)).toEqual(seconds);
  expect(llmVideoReferenceAudioDurationSeconds(null)).toBeNull();
});
