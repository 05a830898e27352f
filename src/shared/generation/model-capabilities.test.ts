import { parseLlmModelCapabilities, parseLlmModelCapabilitiesJson } from './model-capabilities';

test('keeps declared capabilities and drops empty categories', () => {
  const video = { duration_seconds: { min: 5, max: 10, step: 5 } };
  const speech = { enrollment_model_name: ' clone-1 ' };
  expect(parseLlmModelCapabilities({ text: {}, video, speech })).toEqual({
    video: { duration_seconds: { min: 5, max: 10 } },
    speech: { enrollment_model_name: 'clone-1' },
  });
  expect(parseLlmModelCapabilities({ text: {}, image: {} })).toBeNull();
  expect(parseLlmModelCapabilities(null)).toBeNull();
  expect(parseLlmModelCapabilitiesJson('  ')).toBeNull();
  expect(parseLlmModelCapabilitiesJson('\u00a0null\u3000')).toBeNull();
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
])('rejects the capabilities %j and reports the first problem', (value, problem) => {
  const parse = () => parseLlmModelCapabilities(value);
  expect(parse).toThrow(/^capabilities 不合法：./);
  expect(parse).toThrow(problem);
});

test('rejects capability text that is not JSON', () => {
  expect(() => parseLlmModelCapabilitiesJson('{')).toThrow('capabilities 须为合法 JSON');
});
