import {
  buildCosySystemEmotionInstruction,
  isCosyDialectFreeformInstruction,
  isValidCosySystemInstruction,
  mergeCosyInstructionWithDialect,
  resolveCosyInstructionForSynthesize,
} from './cosy-instructions';
import type { SpeechDialectApplyPlan } from './dialects';

test.each([
  [' 你说话的情感是happy。 ', true],
  ['你正在进行新闻播报，你说话的情感是sad。', true],
  ['你现在说话的角色是一个旁白，你说话的情感是neutral。', true],
  ['你正在以一个故事机的身份说话，你说话的情感是angry。', true],
  [' ', true],
  ['你说话的情感是happy', false],
  ['你说话的情感是Happy。', false],
  ['你正在进行天气预报，你说话的情感是sad。', false],
  ['你说话的情感是happy。再快一点', false],
])('a preset voice accepts "%s": %s', (instruction, isValid) => {
  expect(isValidCosySystemInstruction(instruction)).toBe(isValid);
});

test.each([
  [' 请用粤语说话。', true],
  ['请用温柔的语气说话', true],
  ['请用说话', false],
  ['请用温柔的语气\n说话', false],
  ['温柔一点，请用粤语说话', false],
])('"%s" begins with a request for a way of speaking: %s', (instruction, isFreeform) => {
  expect(isCosyDialectFreeformInstruction(instruction)).toBe(isFreeform);
});

test('rejects an unknown emotion and lists the valid ones', () => {
  expect(buildCosySystemEmotionInstruction(' sad ')).toBe('你说话的情感是sad。');
  expect(() => buildCosySystemEmotionInstruction('Sad')).toThrow(
    '不支持的 Cosy 系统情感：Sad（仅 neutral/fearful/angry/sad/surprised/happy/disgusted）',
  );
});

test.each([
  [{ dialect: 'cn' }, undefined],
  [{ dialect: ' cn ', instruction: ' 慢一点 ' }, '请用普通话说话。慢一点'],
  [{ dialect: 'zh_yueyu', instruction: ' ' }, '请用粤语说话。'],
  [{ instruction: ' 慢一点 ' }, '慢一点'],
  [{ dialect: ' ' }, undefined],
])('merges %j into "%s"', (request, instruction) => {
  expect(mergeCosyInstructionWithDialect(request)).toBe(instruction);
});

const OMIT: SpeechDialectApplyPlan = { kind: 'omit' };
const MERGE: SpeechDialectApplyPlan = { kind: 'cosy_instruction_merge', dialectCode: 'zh_xian' };

test.each([
  [MERGE, '慢一点', '请用陕西话说话。慢一点'],
  [MERGE, ' 请用陕西话说话。慢一点', '请用陕西话说话。慢一点'],
  [MERGE, undefined, '请用陕西话说话。'],
  [OMIT, ' 慢一点 ', '慢一点'],
  [OMIT, ' ', undefined],
])('with plan %j the instruction "%s" is sent as "%s"', (plan, instruction, sent) => {
  expect(resolveCosyInstructionForSynthesize({ plan, instruction })).toBe(sent);
});

test.each<[SpeechDialectApplyPlan, string, string]>([
  [OMIT, '请用温柔的语气说话', '语音指令含「请用××说话」类方言句'],
  [OMIT, '慢一点', '当前「慢一点」无效。支持情感：neutral、fearful、'],
  [{ kind: 'unsupported', unsupportedReason: '换个音色' }, '', '换个音色'],
  [{ kind: 'unsupported' }, '', '当前音色不支持该方言'],
  [{ kind: 'volc_explicit_dialect', dialectCode: 'cn' }, '', '方言策略：volc_explicit_dialect'],
  [{ kind: 'cosy_instruction_merge' }, '', 'Cosy 方言合并缺少 dialectCode'],
  [{ ...MERGE, dialectCode: 'zh_mars' }, '', '不支持的百炼方言码：zh_mars'],
])('rejects the plan %j with the instruction "%s"', (plan, instruction, message) => {
  const request = { plan, instruction, enforceSystemInstructTemplate: true };
  expect(() => resolveCosyInstructionForSynthesize(request)).toThrow(message);
});
