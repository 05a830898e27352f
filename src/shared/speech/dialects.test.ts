import { dialectToCosyInstruction, planSpeechDialectApply } from './dialects';
import { SpeechModelFamily } from './voice-material';

const CLONED = 'cosyvoice-v2-mine-1f';
const DESIGNED = 'voice-vd-77';
const PRESET = 'longxiaochun_v2';

test.each([
  [' cn ', SpeechModelFamily.MiniMax, PRESET, { kind: 'omit' }],
  [undefined, SpeechModelFamily.CosyVoice, PRESET, { kind: 'omit' }],
  [
    ' zh_sichuan ',
    SpeechModelFamily.VolcSeed,
    PRESET,
    { kind: 'volc_explicit_dialect', dialectCode: 'zh_sichuan' },
  ],
  [
    'zh_yueyu',
    SpeechModelFamily.CosyVoice,
    ` ${CLONED}`,
    { kind: 'cosy_instruction_merge', dialectCode: 'zh_yueyu' },
  ],
  [
    'zh_yueyu',
    SpeechModelFamily.QwenAudioTts,
    DESIGNED,
    { kind: 'cosy_instruction_merge', dialectCode: 'zh_yueyu' },
  ],
])('plans dialect "%s" for a %s model with voice "%s"', (dialect, family, voiceId, plan) => {
  expect(planSpeechDialectApply({ dialect, family, voiceId })).toEqual(plan);
});

test.each([
  [SpeechModelFamily.CosyVoice, PRESET, `系统音色 ${PRESET} 不支持方言 dialect=zh_yueyu；`],
  [SpeechModelFamily.QwenAudioTts, '', '系统音色  不支持方言 dialect=zh_yueyu；'],
  [SpeechModelFamily.QwenTts, CLONED, 'Qwen3-TTS 不支持 dialect=zh_yueyu，'],
  [SpeechModelFamily.MiniMax, CLONED, 'MiniMax 不支持 dialect=zh_yueyu，'],
  ['newer' as SpeechModelFamily, CLONED, '当前模型族 newer 不支持 dialect=zh_yueyu'],
])('a %s model with voice "%s" supports no dialect', (family, voiceId, reason) => {
  expect(planSpeechDialectApply({ dialect: ' zh_yueyu', family, voiceId })).toEqual({
    kind: 'unsupported',
    dialectCode: 'zh_yueyu',
    unsupportedReason: expect.stringContaining(reason),
  });
});

test('requests a city dialect by the name of its province', () => {
  expect(dialectToCosyInstruction(' zh_chengdu ')).toBe('请用四川话说话。');
  expect(() => dialectToCosyInstruction('constructor ')).toThrow(
    new Error('不支持的百炼方言码：constructor '),
  );
});
