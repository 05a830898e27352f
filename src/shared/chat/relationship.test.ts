import { ContactRelationship, DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS } from './relationship';

const DEFAULTS = { '0': '陌生人', '400': '朋友', '800': '暧昧', '1200': '恋人' };

test('builds thresholds from trimmed and truncated names, without blank ones', () => {
  const names = ['甲', ' ', ' 乙 ', '丙', '长'.repeat(60)];
  expect(ContactRelationship.buildThresholdsFromStageOrder(names)).toEqual({
    '0': '甲',
    '400': '乙',
    '800': '丙',
    '1200': '长'.repeat(50),
  });
});

test('sorts stages by their thresholds as numbers, not as text', () => {
  const thresholds = { '1000': '丁', '200': '丙', '-50': ' 甲 ', '0': '  ', 未知: '乙' };
  expect(ContactRelationship.extractStageOrder(thresholds)).toEqual(['甲', '丙', '丁']);
  expect(ContactRelationship.extractStageOrder(undefined)).toEqual([]);
});

test.each([
  ['too few stages, known stage', ['甲'], ' 朋友 ', { stage: '朋友', thresholds: DEFAULTS }],
  ['too few stages, unknown stage', ['甲'], '甲', { stage: '恋人', thresholds: DEFAULTS }],
  [
    'enough stages, unknown stage',
    ['甲', '乙'],
    '丙',
    { stage: '乙', thresholds: { '0': '甲', '400': '乙' } },
  ],
])('normalises a relationship: %s', (_, stageNames, stage, expected) => {
  const texts = { description: ' 同学 ', userImpression: ' 温柔 ' };
  const normalize = (clearDescription: boolean) =>
    ContactRelationship.normalizeFromStageOrder({ stageNames, stage, clearDescription, ...texts });
  expect(normalize(false)).toEqual({ ...expected, description: '同学', userImpression: '温柔' });
  expect(normalize(true)).toEqual({ ...expected, description: '', userImpression: '温柔' });
});

test.each([
  [
    'thresholds replace a single name',
    { stageNames: ['丙'], thresholds: { '100': '乙', '-50': '甲', 很高: '丁', ' ': '戊' } },
    { '0': '甲', '400': '乙' },
  ],
  [
    'two names take precedence over the thresholds',
    { stageNames: ['丙', null, '丁'], thresholds: { '0': '甲', '1': '乙' } },
    { '0': '丙', '400': '丁' },
  ],
  ['nothing usable', { stageNames: '甲乙', thresholds: ['甲', '乙'] }, DEFAULTS],
])('normalises a generated relationship: %s', (_, generated, thresholds) => {
  const stage = Object.values(thresholds)[0];
  expect(ContactRelationship.normalizeGenerated({ ...generated, stage })).toStrictEqual({
    stage,
    thresholds,
    description: '',
  });
});

test.each([
  [1200, '恋人'],
  [800, '暧昧'],
  [799, '朋友'],
  [-5, '自己的阶段'],
])('a score of %d belongs to the stage %s', (score, expected) => {
  const relationship = {
    stage: '自己的阶段',
    thresholds: DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS,
  };
  expect(ContactRelationship.getStageAtScore(score, relationship)).toBe(expected);
});

test.each([
  ['恋人', 1200],
  ['路人', 0],
])('the stage %s starts at a score of %d', (stage, expected) => {
  const thresholds = DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS;
  expect(ContactRelationship.deriveIntimacy({ stage, thresholds })).toBe(expected);
});
