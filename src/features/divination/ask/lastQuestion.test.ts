import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { getLastQuestion, saveLastQuestion } from './lastQuestion';

/** "" signs out. */
async function signIn(userId: string) {
  const user = { user_id: userId } as never;
  useGlobalAuthStore.getState().setAuth(userId ? { token: userId, user } : null);
  await getLastQuestion(); // by then a guest's question has found its owner
}

test.each([
  ['the asker, whose session ran out', 'A', ['', 'A'], true],
  ['another person', 'A', ['', 'B'], false],
  ['the guest who signs in', '', ['B'], true],
  ['whoever follows that guest', '', ['B', '', 'C'], false],
])('%s: finds the last question or not', async (_, asker, visitors, isFound) => {
  await signIn(asker);
  await saveLastQuestion('我今年能升职吗？');
  for (const visitor of visitors) await signIn(visitor);
  expect(await getLastQuestion()).toBe(isFound ? '我今年能升职吗？' : null);
});
