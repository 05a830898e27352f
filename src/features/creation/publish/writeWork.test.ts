import { nextOpeningNumber } from '@/features/creation-kit/stores/createDraftShelf';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/draftTexts';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useDeletedWorksStore } from '@/features/works/useDeletedWorksStore';
import { workWriteEvents } from '@/features/works/workWriteEvents';
import { fakeServer } from '@/platform/server/fakeServer';
import { makeQuietOptions } from '@/platform/server/readOptions';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { handleSignedInUser } from '@/platform/session/userScopedStores';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import { FN_NOOP, sleep } from '@/shared/util/timing';
import { isWorkDeleted } from '../delete-work/isWorkDeleted';
import { apiForkCustomSaveSettings } from '../fork-settings/api';
import { readOpenWork } from './readOpenWork';
import { publishWork, saveWork, type WorkToWrite } from './writeWork';

const draft = CHARACTER_DRAFT_DEFAULT;
/** Returns a work that isn't in a draft store. */
const makeWork = (changes: Partial<WorkToWrite> = {}): WorkToWrite => ({
  draft,
  workKey: nextOpeningNumber(),
  record: {
    state: {},
    startSaving: () => FN_NOOP,
    setWorksBefore: FN_NOOP,
    setTargetUserId: FN_NOOP,
  },
  ...changes,
});
const listWrites = (requests: { method?: string; url?: string }[]) =>
  requests.filter(({ method }) => method === 'post').map(({ url }) => url?.split('/').at(-1));

test('creates one work for a first save and a publish, with one request at a time', async () => {
  let running = 0;
  const requests = fakeServer(async () => {
    running += 1;
    expect(running).toBe(1);
    await sleep(2);
    running -= 1;
    return { data: { items: [], creatingUserId: 7, draft } };
  });
  const work = makeWork();
  const [saved, published] = await Promise.all([saveWork(work), publishWork(work)]);
  expect([saved, published]).toEqual(['7', { targetUserId: '7', submittedForReview: false }]);
  expect(listWrites(requests)).toEqual(['createBlueprint', 'publish']);
});

test.each([
  ['new', null],
  ['existing', '7'],
])('does not save a waiting %s work after another user has signed in', async (_, targetUserId) => {
  const signIn = (user_id: number) =>
    useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });
  signIn(1);
  const requests = fakeServer(() => {
    signIn(2);
    return { data: { creatingUserId: 7 } };
  });
  const work = makeWork({ targetUserId });
  const results = await Promise.allSettled([saveWork(work), saveWork(work)]);
  expect(results).toMatchObject([1, 2].map(() => ({ reason: { signedOut: true } })));
  expect(requests).toHaveLength(1);
});

test('does not create the work again when a refused publish is retried', async () => {
  let isRefusing = true;
  const requests = fakeServer(({ url }) =>
    url?.includes('publish') && isRefusing
      ? { success: false, error: '含有违规内容' }
      : { data: { items: [], creatingUserId: '7', draft, submitted_for_review: true } },
  );
  const work = makeWork();
  await expect(publishWork(work)).rejects.toThrow('含有违规内容');
  isRefusing = false;
  expect(await publishWork(work)).toEqual({ targetUserId: '7', submittedForReview: true });
  expect(listWrites(requests)).toEqual(['createBlueprint', 'publish', 'publish']);
});

test('reloads the list of works only after a write that has changed it', async () => {
  const reloadList = jest.fn();
  workWriteEvents.listeners.add(reloadList);
  const work = makeWork({ targetUserId: '7' });
  fakeServer(({ method }) =>
    method === 'post' ? { success: false, error: '存储空间已满' } : { data: { draft } },
  );
  await expect(saveWork(work)).rejects.toThrow('存储空间已满');
  expect(reloadList).not.toHaveBeenCalled();
  fakeServer(() => ({ data: { draft } }));
  await saveWork(work);
  expect(reloadList).toHaveBeenCalledTimes(1);

  fakeServer(({ url }) =>
    url?.includes('publish')
      ? { success: false, error: '含有违规内容' }
      : { data: { items: [], creatingUserId: '8', draft } },
  );
  await expect(publishWork(makeWork())).rejects.toThrow('含有违规内容');
  expect(reloadList).toHaveBeenCalledTimes(2);
  workWriteEvents.listeners.delete(reloadList);
});

test('fails if a successful response contains no work', async () => {
  fakeServer(() => ({ data: { items: [] } }));
  await expect(saveWork(makeWork())).rejects.toThrow('作品未能创建');
});

const rejected = {
  current_version_id: 'v1',
  pending_review_version_id: 'v2',
  pending_review_version_status: 'rejected',
};
const inReview = { ...rejected, pending_review_version_status: 'pending' };
const live = { current_version_id: 'v2' };
test.each([
  ['in review', rejected, inReview, true],
  ['live', rejected, live, false],
  ['no', rejected, rejected, undefined],
  ['no, although an earlier one was approved', inReview, live, undefined],
  ['no, although an earlier one was rejected', inReview, rejected, undefined],
])('detects whether an unanswered publish has arrived: %s', async (_, before, after, submitted) => {
  jest.useFakeTimers();
  let serverState: object = before;
  const requests = fakeServer(({ url = '' }) => {
    if (url.endsWith('getDraft')) return { data: { draft, ...serverState } };
    serverState = after;
    return { status: 504 };
  });
  const workKey = nextOpeningNumber();
  const work = makeWork({ workKey, targetUserId: `${workKey}` });
  const [result] = await Promise.all([
    publishWork(work).catch(() => null),
    jest.advanceTimersByTimeAsync(40_000),
  ]);
  expect(result?.submittedForReview).toBe(submitted);
  expect(listWrites(requests)).toEqual(['publish']);
});

const withIntroduction = (introduction: string) => ({
  ...draft,
  userFields: { ...draft.userFields, introduction },
});
const saveCopy = (draft: CharacterDraft) =>
  apiForkCustomSaveSettings({
    params: { forkUserId: '8' },
    bodyParams: { settings: toForkSettings(draft) },
  });
const saveOwn = (draft: CreationDraft) => saveWork(makeWork({ draft, targetUserId: '7' }));
test.each([
  ['work', saveOwn],
  ['copy', saveCopy],
])('an unanswered save of a %s succeeds once its text arrives, even trimmed', async (_, save) => {
  jest.useFakeTimers();
  let saved = withIntroduction('旧的');
  const requests = fakeServer(({ method }) => {
    if (method === 'get') return { data: { draft: saved, settings: toForkSettings(saved) } };
    setTimeout(() => (saved = withIntroduction('新的')), 25_000);
    return { status: 504 };
  });
  let isSaved = false;
  void save(withIntroduction('新的\n')).then(() => (isSaved = true));
  await jest.advanceTimersByTimeAsync(24_000);
  expect(isSaved).toBe(false);
  await jest.advanceTimersByTimeAsync(6000);
  expect(isSaved).toBe(true);
  expect(listWrites(requests)).toHaveLength(1);
});

const store = useCharacterCreateStore;
const type = (introduction: string) =>
  store.getState().patchDraft(() => withIntroduction(introduction));
const readWork = () => readOpenWork(store, store.getState());
const isUnsaved = () => hasUnsavedChanges(store.getState());

/**
 * Fakes a server with the works of a new author. The index of a work is its id; null is a deleted
 * work.
 */
function fakeWorks(...works: (CreationDraft | null)[]) {
  handleSignedInUser(nextOpeningNumber());
  const connection = {
    isDown: false,
    failsAfterCreate: false,
    savesRefused: false,
    returnsNoId: false,
    saveStatus: 200,
    readsFindNothing: false,
  };
  const notFound = { success: false, error: '作品不存在或不是你创作的' };
  const requests = fakeServer(async ({ url = '', params, data }) => {
    await sleep(200);
    if (connection.isDown) return { status: 504 };
    if (url.endsWith('List')) {
      if (connection.readsFindNothing) return { data: { items: [] } };
      const items = works.flatMap((work, index) => (work ? { user_id: `${index}` } : []));
      return { data: { items: items.reverse(), pageSize: 10 } };
    }
    if (url.endsWith('createBlueprint')) {
      works.push(JSON.parse(data).creationDraft);
      connection.isDown = connection.failsAfterCreate;
      if (connection.returnsNoId) return { data: {} };
      if (connection.isDown) return { status: 504 };
      const creatingUserId = works.length - 1;
      await sleep(3000);
      return { data: { creatingUserId } };
    }
    const saved = works[params.targetUserId];
    const isRead = url.endsWith('getDraft');
    if (!saved || (isRead && connection.readsFindNothing)) return notFound;
    if (isRead) return { data: { draft: saved } };
    if (connection.saveStatus !== 200) return { status: connection.saveStatus, error: '服务器忙' };
    if (connection.savesRefused) return { success: false, error: '含有违规内容' };
    works[params.targetUserId] = JSON.parse(data).draft;
    return {};
  });
  return { works, connection, sent: () => listWrites(requests) };
}

const wait = () => jest.advanceTimersByTimeAsync(60 * 60_000);
const save = async () => {
  const [outcome] = await Promise.allSettled([saveWork(readWork()), wait()]);
  return outcome.status === 'fulfilled' ? outcome.value : outcome.reason.message;
};

test.each([
  ['in the same run of the app', () => {}],
  ['after a restart of the app', () => store.setState({ workKey: nextOpeningNumber() })],
])('after a lost response, finds the new work %s and updates its text', async (_, restart) => {
  jest.useFakeTimers();
  const { works, connection } = fakeWorks(draft);
  store.getState().startNew({ forceEmpty: true });
  type('先写的');
  connection.failsAfterCreate = true;
  expect(await save()).toContain('还不能确定');
  restart();

  type('后写的');
  Object.assign(connection, { isDown: false, savesRefused: true });
  expect(await save()).toBe('含有违规内容');
  expect(isUnsaved()).toBe(true);
  connection.savesRefused = false;
  expect(await save()).toBe('1');
  expect(store.getState().targetUserId).toBe('1');
  expect(isUnsaved()).toBe(false);
  expect(works).toEqual([draft, withIntroduction('后写的')]);
});

test('does not take another new work with the same text for the one without a response', async () => {
  jest.useFakeTimers();
  const { works, connection } = fakeWorks(draft);
  const { startNew } = store.getState();
  for (const failsAfterCreate of [true, false]) {
    Object.assign(connection, { isDown: false, failsAfterCreate });
    startNew({ forceEmpty: true });
    type('一样的');
    await save();
  }
  works[1] = null; // the server never got the first one
  startNew();
  expect(await save()).toBe('3');
});

test.each([
  ['the first response is lost', [true, false], 1000, { value: '2' }],
  ['the server never gets the second one', [true, true], 100, { status: 'rejected' }],
])('keeps two new works with the same text apart if %s', async (_, losses, pause, second) => {
  jest.useFakeTimers();
  const { connection } = fakeWorks(draft);
  const saves: Promise<string>[] = [];
  for (const failsAfterCreate of losses) {
    Object.assign(connection, { isDown: false, failsAfterCreate });
    store.getState().startNew({ forceEmpty: true });
    type('一样的');
    saves.push(saveWork(readWork()));
    await jest.advanceTimersByTimeAsync(pause);
  }
  setTimeout(() => (connection.isDown = false), 1000);
  const outcomes = await Promise.allSettled([...saves, wait()]);
  expect(outcomes.slice(0, 2)).toMatchObject([{ value: '1' }, second]);
});

test("recognises a save as the author's own even if they signed out during it", async () => {
  jest.useFakeTimers();
  const signIn = () => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  signIn();
  const saved = withIntroduction('先写的');
  fakeServer(({ method }) => {
    if (method === 'post') useGlobalAuthStore.getState().setAuth(null);
    return { data: { draft } };
  });
  store.getState().openForEdit({ draft, targetUserId: '9', hasLiveVersion: true });
  type('先写的');
  const [outcome] = await Promise.allSettled([
    saveWork(readWork()),
    jest.advanceTimersByTimeAsync(1000),
  ]);
  expect(outcome).toMatchObject({ reason: { signedOut: true } });
  signIn();
  type('后写的');
  expect(store.getState().receiveSaved('9', saved)).not.toBe('conflict');
});

test('does not create a work again that reads do not find yet', async () => {
  jest.useFakeTimers();
  const { works, connection } = fakeWorks(draft);
  connection.readsFindNothing = true;
  store.getState().startNew({ forceEmpty: true });
  for (const introduction of ['先写的', '后写的']) {
    type(introduction);
    expect(await save()).toBe('1');
  }
  for (const saveStatus of [500, 504]) {
    connection.saveStatus = saveStatus;
    await save();
  }
  expect(works).toEqual([draft, withIntroduction('后写的')]);

  connection.saveStatus = 200;
  type('发布的');
  await Promise.allSettled([publishWork(readWork()), wait()]);
  connection.readsFindNothing = false;
  type('再改的');
  expect(await save()).toBe('1'); // the published text isn't taken for one from another device
});

test('creates a deleted work again if it was deleted elsewhere or comes from a cast member', async () => {
  jest.useFakeTimers();
  const { works, sent } = fakeWorks(null, null);
  const open = (targetUserId: string) =>
    store.getState().openForEdit({ draft, targetUserId, hasLiveVersion: true });
  open('0');
  type('还要的');
  expect(await save()).toBe('2');
  expect(store.getState()).toMatchObject({ targetUserId: '2', hasLiveVersion: false });
  expect([works[2], isUnsaved()]).toEqual([withIntroduction('还要的'), false]);
  const [isDeleted] = await Promise.all([isWorkDeleted('2', makeQuietOptions()), wait()]);
  expect(isDeleted).toBe(false);

  open('1');
  useDeletedWorksStore.getState().markWorkDeleted('1');
  await save();
  expect(sent()).toEqual(['createBlueprint']);

  const member = makeWork({ targetUserId: '1' });
  const [recreated] = await Promise.all([saveWork(member), wait()]);
  expect(recreated).toBe('3');
});

test('finds a new work that the server accepted without returning it, even after another edit', async () => {
  jest.useFakeTimers();
  const { works, connection } = fakeWorks(draft);
  store.getState().startNew({ forceEmpty: true });
  type('先写的');
  Object.assign(connection, { returnsNoId: true, readsFindNothing: true });
  expect(await save()).toBe('作品未能创建，请重试');
  Object.assign(connection, { returnsNoId: false, readsFindNothing: false });
  type('后写的');
  expect(await save()).toBe('1');
  expect(works).toEqual([draft, withIntroduction('后写的')]);
});
