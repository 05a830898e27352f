import { nextOpeningNumber } from '@/features/creation-kit/stores/createDraftShelf';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft, CreationDraft } from '@/shared/creation/types';
import { sleep } from '@/shared/util/timing';
import { apiForkCustomSaveSettings } from '../fork-settings/api';
import { publishWork, saveWork } from './writeWork';

const draft = CHARACTER_DRAFT_DEFAULT;
const paths = (requests: { method?: string; url?: string }[]) =>
  requests.filter(({ method }) => method === 'post').map(({ url }) => url?.split('/').at(-1));

test('a first save and a publish share one new work, one request after the other', async () => {
  let running = 0;
  const requests = fakeServer(async () => {
    running += 1;
    expect(running).toBe(1);
    await sleep(2);
    running -= 1;
    return { data: { items: [], creatingUserId: 7, draft } };
  });
  const work = { draft, workKey: nextOpeningNumber() };
  const [saved, published] = await Promise.all([saveWork(work), publishWork(work)]);
  expect([saved, published]).toEqual(['7', { targetUserId: '7', submittedForReview: false }]);
  expect(paths(requests)).toEqual(['createBlueprint', 'publish']);
});

test('what waits for its turn is never sent in the name of the next person', async () => {
  const signIn = (user_id: number) =>
    useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });
  signIn(1);
  const requests = fakeServer(() => {
    signIn(2);
    return { data: { creatingUserId: 7 } };
  });
  const work = { draft, workKey: nextOpeningNumber() };
  const results = await Promise.allSettled([saveWork(work), saveWork(work)]);
  expect(results).toMatchObject([1, 2].map(() => ({ reason: { signedOut: true } })));
  expect(requests).toHaveLength(1);
});

test('a refused publish is tried again on the work that it has made', async () => {
  let isRefusing = true;
  const requests = fakeServer(({ url }) =>
    url?.includes('publish') && isRefusing
      ? { success: false, error: '含有违规内容' }
      : { data: { items: [], creatingUserId: '7', draft, submitted_for_review: true } },
  );
  const work = { draft, workKey: nextOpeningNumber(), onCreated: jest.fn() };
  await expect(publishWork(work)).rejects.toThrow('含有违规内容');
  expect(work.onCreated).toHaveBeenCalledWith('7', true);
  isRefusing = false;
  expect(await publishWork(work)).toEqual({ targetUserId: '7', submittedForReview: true });
  expect(paths(requests)).toEqual(['createBlueprint', 'publish', 'publish']);
});

test('a success that brings no work is a failure', async () => {
  fakeServer(() => ({ data: { items: [] } }));
  await expect(saveWork({ draft, workKey: nextOpeningNumber() })).rejects.toThrow('作品未能创建');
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
  ['not there', rejected, rejected, undefined],
  ['not there, though an earlier one was approved,', inReview, live, undefined],
  ['not there, though an earlier one was rejected,', inReview, rejected, undefined],
])('a lost publish is %s by the state of its work', async (_, then, now, submitted) => {
  jest.useFakeTimers();
  let held: object = then;
  const requests = fakeServer(({ url = '' }) => {
    if (url.endsWith('getDraft')) return { data: { draft, ...held } };
    held = now;
    return { status: 504 };
  });
  const workKey = nextOpeningNumber();
  const work = { draft, workKey, targetUserId: `${workKey}` };
  const [result] = await Promise.all([
    publishWork(work).catch(() => null),
    jest.advanceTimersByTimeAsync(40_000),
  ]);
  expect(result?.submittedForReview).toBe(submitted);
  expect(paths(requests)).toEqual(['publish']);
});

const described = (introduction: string) => ({
  ...draft,
  userFields: { ...draft.userFields, introduction },
});
const saveCopy = (draft: CharacterDraft) =>
  apiForkCustomSaveSettings({
    params: { forkUserId: '8' },
    bodyParams: { settings: toForkSettings(draft) },
  });
const saveOwn = (draft: CreationDraft) =>
  saveWork({ draft, workKey: nextOpeningNumber(), targetUserId: '7' });
test.each([
  ['work', saveOwn],
  ['copy', saveCopy],
])('a lost save of a %s waits for its text, which may come trimmed', async (_, save) => {
  jest.useFakeTimers();
  let held = described('旧的');
  const requests = fakeServer(({ method }) => {
    if (method === 'get') return { data: { draft: held, settings: toForkSettings(held) } };
    setTimeout(() => (held = described('新的')), 25_000);
    return { status: 504 };
  });
  let isSaved = false;
  void save(described('新的\n')).then(() => (isSaved = true));
  await jest.advanceTimersByTimeAsync(24_000);
  expect(isSaved).toBe(false);
  await jest.advanceTimersByTimeAsync(6000);
  expect(isSaved).toBe(true);
  expect(paths(requests)).toHaveLength(1);
});

test('a work whose maker got no answer is found by its first text, and takes the newer one', async () => {
  jest.useFakeTimers();
  const works: CreationDraft[] = [draft];
  let isDown = false;
  fakeServer(({ url = '', params, data }) => {
    if (isDown) return { status: 504 };
    if (url.endsWith('List')) return { data: { items: works.map((_, user_id) => ({ user_id })) } };
    if (url.endsWith('getDraft')) return { data: { draft: works[params.targetUserId] } };
    if (url.endsWith('saveDraft')) {
      works[params.targetUserId] = JSON.parse(data).draft;
      return {};
    }
    works.push(JSON.parse(data).creationDraft);
    isDown = true;
    return { status: 504 };
  });
  const work = { workKey: nextOpeningNumber(), onCreated: jest.fn() };
  const first = expect(saveWork({ ...work, draft })).rejects.toThrow('还不能确定');
  await jest.advanceTimersByTimeAsync(60 * 60_000);
  await first;

  isDown = false;
  const changed = { ...draft, content_tag_ids: ['1'] };
  const second = saveWork({ ...work, draft: changed });
  await jest.advanceTimersByTimeAsync(0);
  expect(await second).toBe('1');
  // Not yet when it was told: that save could still have failed.
  expect(work.onCreated).toHaveBeenCalledWith('1', false);
  expect(works).toEqual([draft, changed]);
});
