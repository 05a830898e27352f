import { ContactRelationship } from '@/shared/chat/relationship';
import { changeStages, readRelationship, type StageChange } from './relationshipStages';

const THRESHOLDS = { '0': '陌生人', '400': '朋友', '800': '恋人' };
const relationship = {
  stage: '朋友',
  thresholds: THRESHOLDS,
  description: '同学',
  userImpression: '温柔',
};

test.each<[string, StageChange, string[], string]>([
  ['adding a stage', { kind: 'add', name: ' 家人 ' }, ['陌生人', '朋友', '恋人', '家人'], '朋友'],
  [
    'renaming the current stage to a name that is too long',
    { kind: 'rename', stage: '朋友', name: '长'.repeat(60) },
    ['陌生人', '长'.repeat(50), '恋人'],
    '长'.repeat(50),
  ],
  [
    'renaming another stage',
    { kind: 'rename', stage: '恋人', name: '爱人' },
    ['陌生人', '朋友', '爱人'],
    '朋友',
  ],
  ['removing the current stage', { kind: 'remove', stage: '朋友' }, ['陌生人', '恋人'], '恋人'],
  [
    'moving the current stage',
    { kind: 'move', stage: '朋友', by: 1 },
    ['陌生人', '恋人', '朋友'],
    '朋友',
  ],
])('updates the stages after %s', (_, change, stages, stage) => {
  const changed = changeStages(relationship, change);
  expect(ContactRelationship.extractStageOrder(changed.thresholds)).toEqual(stages);
  expect(changed).toMatchObject({ stage, description: '', userImpression: '温柔' });
});

test.each<[string, StageChange]>([
  ['a rename to the same name', { kind: 'rename', stage: '朋友', name: ' 朋友' }],
  ['a deleted stage', { kind: 'remove', stage: '同事' }],
  ['a move past the end', { kind: 'move', stage: '恋人', by: 1 }],
])('changes nothing for %s', (_, change) => {
  expect(changeStages(relationship, change)).toBe(relationship);
});

test('rejects a name that becomes a duplicate when shortened, and keeps at least two stages', () => {
  const long = '长'.repeat(50);
  const twoStages = { ...relationship, thresholds: { '0': '朋友', '400': long } };
  expect(() => changeStages(twoStages, { kind: 'add', name: `${long}久` })).toThrow(
    '已存在同名关系阶段',
  );
  expect(() => changeStages(twoStages, { kind: 'remove', stage: '朋友' })).toThrow(
    '至少保留 2 个关系阶段',
  );
});

test('a draft without a relationship gets the default stages when its first stage is added', () => {
  const { thresholds, stage } = changeStages(readRelationship(undefined), {
    kind: 'add',
    name: '朋友',
  });
  expect(Object.values(thresholds)).toEqual(['陌生人', '朋友', '暧昧', '恋人']);
  expect(stage).toBe('恋人');
});
