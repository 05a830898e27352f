import {
  assertSpeechCapability,
  listSpeechModelsByPlatform,
  resolveSpeechModelRegistration,
} from './models';
import { SpeechCapability } from './voice-material';

test('a model is found by its exact id, blanks around it aside', () => {
  expect(resolveSpeechModelRegistration(' cosyvoice-v2 ').label).toBe('CosyVoice v2');
  expect(() => resolveSpeechModelRegistration(' CosyVoice-v2 ')).toThrow(
    new Error('未登记的语音模型： CosyVoice-v2 '),
  );
});

test.each([
  ['seed-icl-2.0', SpeechCapability.ManageQuota, true],
  ['cosyvoice-v1', SpeechCapability.ManageQuota, false],
  ['qwen3-tts-vc-2026-01-22', SpeechCapability.DeleteClonedVoice, true],
  ['qwen3-tts-vc-2026-01-22', SpeechCapability.GetClonedVoice, false],
  ['MiniMax/speech-02-hd', SpeechCapability.SynthesizeBuffered, true],
])('%s may %s: %s', (model, capability, isAllowed) => {
  const check = () => assertSpeechCapability(model, capability).model;
  if (isAllowed) expect(check()).toBe(model);
  else expect(check).toThrow('不支持能力');
});

test('a refused capability names the family of the model', () => {
  expect(() =>
    assertSpeechCapability('MiniMax/speech-02-hd', SpeechCapability.SynthesizeStream),
  ).toThrow(new Error('模型 MiniMax/speech-02-hd（minimax）不支持能力：synthesize_stream'));
});

test('the models of a platform keep their order', () => {
  expect(listSpeechModelsByPlatform('volc').map(({ model }) => model)).toEqual([
    'seed-tts-2.0',
    'seed-tts-1.0',
    'seed-icl-2.0',
  ]);
  expect(listSpeechModelsByPlatform('dashscope')).toHaveLength(13);
});
