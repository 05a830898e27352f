import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { createDivination } from './createDivination';

const QUESTION = '今年适合换一份工作吗？';

/** Returns the outcome and the final ids in the history, which contains only "old" at first. */
async function create({ lostResponses }: { lostResponses: number }) {
  const row = (divination_id: string) => ({ divination_id, question: QUESTION });
  let history = [row('old')];
  let createdCount = 0;
  fakeServer(({ url, params }) => {
    switch (url) {
      case '/divinations/getListByUserId':
        return { data: { items: history, pageSize: 20 } };
      case '/divinations/delete':
        history = history.filter(({ divination_id }) => divination_id !== params.divinationId);
        return {};
      default:
        createdCount += 1;
        history = [row(`new ${createdCount}`), ...history];
        return createdCount <= lostResponses
          ? { status: 504 }
          : { data: row(`new ${createdCount}`) };
    }
  });
  const ask = () =>
    createDivination(QUESTION).then(
      ({ divination_id }) => divination_id,
      () => 'failed',
    );
  const [outcome, secondOutcome] = await Promise.all([ask(), ask()]);
  expect(secondOutcome).toBe(outcome);
  return [outcome, history.map(({ divination_id }) => divination_id)];
}

beforeEach(() => useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } }));

test.each([
  [0, 'new 1', ['new 1', 'old']],
  [1, 'new 2', ['new 2', 'old']],
  [9, 'failed', ['old']],
])(
  'with %i lost responses, asking twice adds only the returned divination to the history',
  async (lostResponses, outcome, history) => {
    expect(await create({ lostResponses })).toEqual([outcome, history]);
  },
);
