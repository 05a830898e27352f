import {
  assertLlmImageReferenceInputs,
  formatGenerateMediaAspectRatioLabel,
  LlmImageReferencePolicy,
  llmVideoReferenceAudioDurationSeconds,
  llmVideoUsesCharacterVoice,
  parseGenerateMediaAspectRatio,
  parseLlmImageResolution,
  parseLlmModelCapabilities,
  parseLlmModelCapabilitiesJson,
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

test('capabilities keep what a model declares and drop empty categories', () => {
  const video = { duration_seconds: { min: 5, max: 10, step: 5 } };
  const speech = { enrollment_model_name: ' clone-1 ' };
  expect(parseLlmModelCapabilities({ text: {}, video, speech })).toEqual({
    video: { duration_seconds: { min: 5, max: 10 } },
    speech: { enrollment_model_name: 'clone-1' },
  });
  expect(parseLlmModelCapabilities({ text: {}, image: {} })).toBeNull();
  expect(parseLlmModelCapabilities(null)).toBeNull();
  expect(parseLlmModelCapabilitiesJson('  ')).toBeNull();
  expect(parseLlmModelCapabilitiesJson('null')).toBeNull();
});

test.each([
  [{ video: { duration_seconds: { min: 10, max: 5 } } }, /：时长 min 须 ≤ max$/],
  [
    { video: { reference_audio_duration_seconds: { min: 1.5, max: 1 } } },
    /：参考音频时长 min 须 ≤ max$/,
  ],
  [{ video: { duration_seconds: { min: 1.5, max: 1 } } }, /：video\.duration_seconds\.min /],
  [{ image: { resolutions: [] } }, /：image\.resolutions /],
  [{ image: { colour: true }, music: {} }, /：image .*colour/],
  [{ speech: { enrollment_model_name: ' ' } }, /：speech\.enrollment_model_name /],
  [{ music: {} }, /music/],
  [[], /./],
])('capabilities %j are refused whole, naming the first problem', (value, problem) => {
  const parse = () => parseLlmModelCapabilities(value);
  expect(parse).toThrow(/^capabilities 不合法：./);
  expect(parse).toThrow(problem);
});

test('capability text that is no JSON is refused', () => {
  expect(() => parseLlmModelCapabilitiesJson('{')).toThrow('capabilities 须为合法 JSON');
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
