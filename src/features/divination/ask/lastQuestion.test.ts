import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { getLastQuestion, saveLastQuestion } from './lastQuestion';

/** An empty `userId` signs out. */
async function signIn(userId: string) {
  const user = { user_id: userId } as never;
  useGlobalAuthStore.getState().setAuth(userId ? { token: userId, user } : null);
  await getLastQuestion(); // waits until a guest's question belongs to the new user
}

test.each([
  ['the same user after an expired session', 'A', ['', 'A'], true],
  ['another user', 'A', ['', 'B'], false],
  ['a guest after the sign-out', 'A', [''], false],
  ['the guest who signs in', '', ['B'], true],
  ['the next user after that guest', '', ['B', '', 'C'], false],
])('returns the last question only to its owner: %s', async (_, asker, visitors, isFound) => {
  await signIn(asker);
  await saveLastQuestion('我今年能升职吗？');
  for (const visitor of visitors) await signIn(visitor);
  expect(await getLastQuestion()).toBe(isFound ? '我今年能升职吗？' : null);
});
