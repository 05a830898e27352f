import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from './AppStorage';
import { keepForUser, keepSoon } from './keepForUser';

type Text = { text: string };

const signIn = (user_id: number) =>
  useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });

/** A run of the app, with what it holds. */
async function start(...texts: [string, Text][]) {
  const held = new Map(texts);
  keepForUser<Text>({
    name: 'note',
    read: () => held,
    restore: (kept) => {
      for (const [place, text] of kept) held.set(place, text);
    },
  });
  await jest.advanceTimersByTimeAsync(100);
  return held;
}

const pause = async () => {
  keepSoon();
  await jest.advanceTimersByTimeAsync(2000);
};

test('what was typed is there again after the app has ended, for its user alone', async () => {
  jest.useFakeTimers();
  await AppStorage.clear();
  signIn(1);
  const first = await start(['雨夜', { text: '雨下了' }], ['晴天', { text: '出太阳' }]);
  await pause();
  first.delete('晴天');
  await pause();

  expect(Object.fromEntries(await start())).toEqual({ 雨夜: { text: '雨下了' } });
  signIn(2);
  first.clear();
  await jest.advanceTimersByTimeAsync(100);
  expect((await start()).size).toBe(0);
  expect(await AppStorage.getAllKeys()).toEqual([]);
});
