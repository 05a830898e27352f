import {
  assertSpeechCapability,
  listSpeechModelsByPlatform,
  resolveSpeechModelRegistration,
} from './models';
import { SpeechCapability } from './voice-material';

test('finds a model by its exact id and ignores surrounding blanks', () => {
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
])('%s supports %s: %s', (model, capability, isSupported) => {
  const check = () => assertSpeechCapability(model, capability).model;
  if (isSupported) expect(check()).toBe(model);
  else expect(check).toThrow('不支持能力');
});

test('the error for an unsupported capability contains the model family', () => {
  expect(() =>
    assertSpeechCapability('MiniMax/speech-02-hd', SpeechCapability.SynthesizeStream),
  ).toThrow(new Error('模型 MiniMax/speech-02-hd（minimax）不支持能力：synthesize_stream'));
});

test('lists the models of a platform in registry order', () => {
  expect(listSpeechModelsByPlatform('volc').map(({ model }) => model)).toEqual([
    'seed-tts-2.0',
    'seed-tts-1.0',
    'seed-icl-2.0',
  ]);
  expect(listSpeechModelsByPlatform('dashscope')).toHaveLength(13);
});
