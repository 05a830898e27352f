import { noteSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { noteOpening } from '../session/noteOpening';
import { hasUnsavedChanges, registerKeeper } from './createDraftShelf';
import { useCharacterCreateStore } from './useCharacterCreateStore';

const store = useCharacterCreateStore;
const { startNew, seedAsNew, openForEdit, loadForEdit, patchDraft, forget } = store.getState();

const named = (nickname: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, nickname },
});
const type = (nickname: string) => patchDraft(() => named(nickname));
const open = (targetUserId: string, nickname: string) =>
  openForEdit({ targetUserId, draft: named(nickname) });
const shown = () => {
  const { targetUserId, draft } = store.getState();
  const mark = hasUnsavedChanges(store.getState()) ? '*' : '';
  return [targetUserId, draft.userFields.nickname + mark];
};

beforeEach(() => {
  noteSignedInUser('first');
  noteSignedInUser('second');
});

test('each work is opened again with its own unsaved changes', () => {
  startNew();
  type('新人');
  open('1', '甲');
  type('甲甲');
  open('2', '乙');
  expect(shown()).toEqual(['2', '乙']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲甲*']);
  startNew();
  expect(shown()).toEqual([null, '新人*']);
  startNew({ afresh: true });
  expect(shown()).toEqual([null, '']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲甲*']);
  startNew();
  expect(shown()).toEqual([null, '新人*']);
});

test('a work waits also for what lies elsewhere, and takes what comes late', () => {
  open('1', '甲');
  const { opening, workKey, amendDraft, findDraft } = store.getState();
  registerKeeper((work) => work.workKey === workKey);
  open('2', '乙');
  expect(amendDraft(opening, () => named('写好了'))).toBe(true);
  expect(findDraft(opening)).toEqual(named('写好了'));
  open('1', '甲');
  expect(shown()).toEqual(['1', '写好了*']);
  expect(amendDraft(-1, () => named('丢了'))).toBe(false);
});

test('a draft that was saved elsewhere meanwhile wins, one whose answer got lost does not', () => {
  open('1', '甲');
  type('改过');
  open('1', '别处改过');
  expect(shown()).toEqual(['1', '别处改过']);
  store.getState().markDraftSent(named('寄出'));
  // This one has not even arrived.
  store.getState().markDraftSent(named('又寄'));
  type('寄出之后');
  open('1', '寄出');
  expect(shown()).toEqual(['1', '寄出之后*']);
});

test('a save that arrives after a newer one takes nothing away', () => {
  open('1', '甲');
  const { markDraftSent, markDraftSaved } = store.getState();
  markDraftSent(named('旧'));
  type('新');
  markDraftSent(named('新'));
  markDraftSaved(named('新'));
  expect(shown()).toEqual(['1', '新']);
  open('2', '乙');
  open('1', '旧');
  expect(shown()).toEqual(['1', '新*']);
});

test('saved is what was sent, also for a new work that another one has displaced', () => {
  startNew();
  type('寄出');
  const { opening, setTargetUserId, markDraftSaved } = store.getState();
  type('寄出之后');
  open('2', '乙');
  setTargetUserId('1', opening);
  markDraftSaved(named('寄出'), opening);
  expect(shown()).toEqual(['2', '乙']);
  open('1', '寄出');
  expect(shown()).toEqual(['1', '寄出之后*']);
});

test('a late answer is dropped once the draft was loaded again, but not after typing', () => {
  open('1', '甲');
  const isSameOpening = noteOpening(store);
  type('乙');
  expect(isSameOpening()).toBe(true);
  const { workKey } = store.getState();
  loadForEdit({ targetUserId: '1', draft: named('甲') });
  expect([isSameOpening(), store.getState().workKey]).toEqual([false, workKey]);
});

test('a deleted work and the works of another person do not come back', () => {
  open('1', '甲');
  type('甲甲');
  seedAsNew(named('副本'));
  forget('1');
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲']);
  type('甲甲');
  open('2', '乙');
  noteSignedInUser('third');
  expect(shown()).toEqual([null, '']);
  open('1', '甲');
  expect(shown()).toEqual(['1', '甲']);
});
