import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { createFormFlushController, type DraftUpdater } from './createFormFlushController';

const append =
  (text: string): DraftUpdater =>
  (draft) => ({
    ...draft,
    userFields: { ...draft.userFields, nickname: draft.userFields.nickname + text },
  });

test('a section that signs up again takes its own place, which its earlier leave cannot end', () => {
  const { register, flush } = createFormFlushController();
  expect(flush(CHARACTER_DRAFT_DEFAULT)).toBe(CHARACTER_DRAFT_DEFAULT);
  const leave = register('userFields', append('旧'));
  register('relationship', append('一'));
  const leaveAgain = register('userFields', append('二'));
  leave();
  expect(flush(CHARACTER_DRAFT_DEFAULT).userFields.nickname).toBe('一二');
  leaveAgain();
  expect(flush(CHARACTER_DRAFT_DEFAULT).userFields.nickname).toBe('一');
});
