import { createSendableDrafts } from './createSendableDrafts';
import { createTypedDrafts } from './createTypedDrafts';
import { useGlobalAuthStore } from './useGlobalAuthStore';
import { forgetUser, handleSignedInUser } from './userScopedStores';

/** An empty id signs out. */
function signIn(userId: string) {
  if (userId) handleSignedInUser(userId);
  const user = { user_id: userId } as never;
  useGlobalAuthStore.getState().setAuth(userId ? { token: userId, user } : null);
}

test.each([
  ['an expired session', 'A', ['', 'A'], '你好'],
  ['the sign-in of another user', 'A', ['', 'B'], ''],
  ["the author's return after another user", 'A', ['', 'B', '', 'A'], ''],
  ["a guest's sign-in, even if another user was here before", '', ['B'], '你好'],
  ['the sign-ins of a guest and then of another user', '', ['B', '', 'C'], ''],
])('a draft belongs to the right user after %s', (_, writer, visitors, expectedText) => {
  const drafts = createTypedDrafts({ text: '' });
  signIn('A');
  signIn(writer);
  drafts.write('work', { text: '你好' });
  for (const visitor of visitors) signIn(visitor);
  expect(drafts.read('work').text).toBe(expectedText);
});

test("deletes typed text together with its author's account", () => {
  const drafts = createTypedDrafts({ text: '' });
  signIn('A');
  drafts.write('work', { text: '你好' });
  forgetUser();
  signIn('');
  expect(drafts.read('work').text).toBe('');
});

test('keeps a draft that fails to arrive after its page was closed', async () => {
  const drafts = createSendableDrafts({ text: '' });
  drafts.write('post', { text: '你好' });
  await drafts.sendOnce('post', async () => {
    drafts.leave('post');
    return false;
  });
  expect(drafts.read('post')).toEqual({ text: '你好', sending: null });
});

test('clears a draft when the user closes its page, but not when the end of the session does', () => {
  const drafts = createSendableDrafts({ text: '' });
  signIn('A');
  drafts.write('post', { text: '你好' });
  signIn('');
  drafts.leave('post');
  expect(drafts.read('post').text).toBe('你好');
  signIn('A');
  drafts.leave('post');
  expect(drafts.read('post').text).toBe('');
});

test('a text that was being sent can be sent again after a restart of the app', async () => {
  jest.useFakeTimers();
  signIn('A');
  const startApp = async () => {
    const empty = { text: '', isPublic: true };
    const drafts = createSendableDrafts(empty, undefined, { name: 'post' });
    await jest.advanceTimersByTimeAsync(2000);
    return drafts;
  };
  const drafts = await startApp();
  drafts.write('new', { text: '你好', isPublic: false });
  void drafts.sendOnce('new', () => new Promise(() => {}));
  await jest.advanceTimersByTimeAsync(2000);
  expect((await startApp()).read('new')).toEqual({ text: '你好', isPublic: false, sending: null });
});

test('restores a text even if another user has left the same page in the meantime', async () => {
  jest.useFakeTimers();
  signIn('A');
  const drafts = createSendableDrafts({ text: '' }, undefined, { name: 'moment' });
  await jest.advanceTimersByTimeAsync(2000);
  drafts.write('new', { text: '你好' });
  signIn('B');
  await jest.advanceTimersByTimeAsync(2000);
  drafts.leave('new');
  signIn('A');
  await jest.advanceTimersByTimeAsync(2000);
  expect(drafts.read('new').text).toBe('你好');
});
