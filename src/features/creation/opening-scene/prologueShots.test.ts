import { CHARACTER_LIMITS } from '@/shared/creation/types';
import {
  changePrologueShotType,
  getPrologueItemSpeakerKey,
  PROLOGUE_SPEAKER_UNASSIGNED,
  type PrologueShotItem,
} from './prologueShots';

const LINE: PrologueShotItem = { type: 'text', value: '你来了。', character: '沈砚' };
const UNASSIGNED_LINE: PrologueShotItem = { type: 'text', value: '你来了。' };
const TRANSFER: PrologueShotItem = {
  type: 'transfer',
  value: { amount: 5.2, remark: '奶茶' },
  character: '沈砚',
};

test.each([
  ['text to voice', LINE, 'audio', { ...LINE, type: 'audio' }],
  ['text to narration', LINE, 'narrator', { type: 'narrator', value: '你来了。' }],
  ['unassigned text', UNASSIGNED_LINE, 'audio', { ...LINE, type: 'audio', character: '阿宁' }],
  ['transfer to text', TRANSFER, 'text', { type: 'text', value: '', character: '沈砚' }],
  ['transfer to transfer', TRANSFER, 'transfer', TRANSFER],
  ['text to image', LINE, 'image', { type: 'image', value: '', character: '沈砚' }],
  ['text to transfer', LINE, 'transfer', { ...LINE, type: 'transfer', value: { amount: 0 } }],
] as const)('keeps the fields that both types of a shot support: %s', (_, shot, type, changed) => {
  expect(changePrologueShotType(shot, type, '阿宁')).toEqual(changed);
});

test('leaves a line unassigned if there is no fallback speaker', () => {
  const shot = changePrologueShotType(UNASSIGNED_LINE, 'audio');
  expect(shot).not.toHaveProperty('character');
  expect(getPrologueItemSpeakerKey(shot)).toBe(PROLOGUE_SPEAKER_UNASSIGNED);
});

test('keeps an imported text that exceeds the limit when the type of its shot changes', () => {
  const value = '雪'.repeat(CHARACTER_LIMITS.PROLOGUE_SHOT_MAX_LEN + 1);
  expect(changePrologueShotType({ type: 'text', value }, 'narrator')).toEqual({
    type: 'narrator',
    value,
  });
});
