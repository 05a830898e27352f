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
])('%p parses %p as %p', (parse, value, parsed) => {
  expect(parse(value)).toBe(parsed);
});

test('returns no label for an unknown ratio', () => {
  expect(formatGenerateMediaAspectRatioLabel('3:4')).toBe('竖屏 3:4');
  expect(formatGenerateMediaAspectRatioLabel('constructor' as '3:4')).toBe('');
});

test('the reference policy determines how many reference images a request may contain', () => {
  const required = { image: { reference_policy: LlmImageReferencePolicy.Required } };
  const forbidden = { image: { reference_policy: LlmImageReferencePolicy.Forbidden } };
  expect(() => assertLlmImageReferenceInputs(required, 0)).toThrow('至少需要 1 张参考图');
  expect(() => assertLlmImageReferenceInputs(required, 1)).not.toThrow();
  expect(() => assertLlmImageReferenceInputs(forbidden, 1)).toThrow('仅支持文生图');
  expect(() => assertLlmImageReferenceInputs(forbidden, 0)).not.toThrow();
  expect(() => assertLlmImageReferenceInputs(null, 9)).not.toThrow();
});

test('character voices require a model that supports reference audio', () => {
  const seconds = { min: 1.5, max: 8 };
  const capabilities = {
    video: { supports_reference_audio: true, reference_audio_duration_seconds: seconds },
  };
  expect(llmVideoUsesCharacterVoice(capabilities)).toBe(true);
  expect(llmVideoUsesCharacterVoice(capabilities, false)).toBe(false);
  expect(llmVideoUsesCharacterVoice({ video: {} }, true)).toBe(false);
  expect(llmVideoReferenceAudioDurationSeconds(capabilities)).toEqual(seconds);
  expect(llmVideoReferenceAudioDurationSeconds(null)).toBeNull();
});
