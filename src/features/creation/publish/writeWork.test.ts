import { nextOpeningNumber } from '@/features/creation-kit/stores/createDraftShelf';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { sleep } from '@/shared/util/timing';
import { publishWork, saveWork } from './writeWork';

const draft = CHARACTER_DRAFT_DEFAULT;
const paths = (requests: { url?: string }[]) =>
  requests.map(({ url = '' }) => url.split('/').at(-1)?.split('?')[0]);

test('a first save and a publish share one new work, one request after the other', async () => {
  let running = 0;
  const requests = fakeServer(async () => {
    running += 1;
    expect(running).toBe(1);
    await sleep(2);
    running -= 1;
    return { data: { creatingUserId: 7 } };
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
      : { data: { creatingUserId: '7', submitted_for_review: true } },
  );
  const work = { draft, workKey: nextOpeningNumber(), onCreated: jest.fn() };
  await expect(publishWork(work)).rejects.toThrow('含有违规内容');
  expect(work.onCreated).toHaveBeenCalledWith('7');
  isRefusing = false;
  expect(await publishWork(work)).toEqual({ targetUserId: '7', submittedForReview: true });
  expect(paths(requests)).toEqual(['createBlueprint', 'publish', 'publish']);
});

test('a success that brings no work is a failure', async () => {
  fakeServer(() => ({ data: {} }));
  await expect(saveWork({ draft, workKey: nextOpeningNumber() })).rejects.toThrow('作品未能创建');
});
