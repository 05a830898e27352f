import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook } from '@testing-library/react-native';
import * as foreground from '@/platform/device/foreground';
import { connectNotice } from '@/platform/notice';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import {
  forgetUser,
  handleSignedInUser,
  registerOtherUserReset,
} from '@/platform/session/userScopedStores';
import { AppStorage } from './AppStorage';
import { keepForUser, scheduleSave, useIsRestored } from './keepForUser';

type Text = { text: string };

function signIn(user_id: number | string) {
  handleSignedInUser(user_id);
  useGlobalAuthStore.getState().setAuth({ token: `${user_id}`, user: { user_id } });
}

let runs = 0;

/** Simulates a run of the app that keeps texts under `name`. */
async function start(name = `note${++runs}`) {
  const texts = new Map<string, Text>();
  keepForUser<Text>({
    name,
    read: () => texts,
    restore: (kept) => {
      for (const [place, text] of kept) texts.set(place, { ...text });
    },
    shorten: ({ text }) => ({ text: text.slice(0, 2) }),
  });
  registerOtherUserReset(() => texts.clear());
  await jest.advanceTimersByTimeAsync(100);
  return { name, texts };
}

const pause = async () => {
  scheduleSave();
  await jest.advanceTimersByTimeAsync(2000);
};
const readAgain = async (name: string) => Object.fromEntries((await start(name)).texts);

beforeAll(() => void jest.useFakeTimers());
beforeEach(async () => {
  await AppStorage.clear();
  signIn(1);
});

test('restores typed text after the app has ended, for its author only', async () => {
  const { name, texts } = await start();
  texts.set('雨夜', { text: '雨下了' }).set('晴天', { text: '出太阳' });
  await pause();
  texts.delete('晴天');
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨下了' } });

  texts.set('雨夜', { text: '雨停了' }); // right before another user signs in
  signIn(2);
  await pause();
  expect(await readAgain(name)).toEqual({});
  signIn(1);
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨停了' } });
});

test('keeps newly typed text if the id of the user turns from a number into a text', async () => {
  const { texts } = await start();
  texts.set('雨夜', { text: '雨下了' });
  await pause();
  texts.set('雨夜', { text: '雨停了' });
  signIn('1');
  await pause();
  expect(texts.get('雨夜')).toEqual({ text: '雨停了' });
});

test('stores text that arrives in the background, where timers are paused', async () => {
  const { name, texts } = await start();
  jest.spyOn(foreground, 'isForeground').mockReturnValueOnce(false);
  texts.set('雨夜', { text: '雨下了' });
  scheduleSave();
  await jest.advanceTimersByTimeAsync(0);
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨下了' } });
});

test("an idle browser tab doesn't overwrite newer text", async () => {
  const { name, texts } = await start();
  texts.set('雨夜', { text: '雨下了' });
  await pause();
  await start(name);
  texts.set('雨夜', { text: '雨停了' });
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨停了' } });
});

test('keeps the main part of a text on a full device, and the whole text once there is space', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const error = jest.fn();
  connectNotice({ error, success: error, info: error, warning: error });
  const text = '雨下了一整夜，到早上才停，街上全是水';
  const { name, texts } = await start();
  const write = jest.mocked(AsyncStorage.setItem);
  const writeAnyway = write.getMockImplementation() as typeof AsyncStorage.setItem;
  const limitSpace = (maxLength: number) =>
    write.mockImplementation(async (key, sealed) => {
      if (sealed.length > maxLength) throw new Error('database or disk is full');
      return writeAnyway(key, sealed);
    });
  limitSpace(60);
  texts.set('雨夜', { text });
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨下' } });
  expect(error).not.toHaveBeenCalled();

  limitSpace(0);
  for (const end of ['。', '', '！']) {
    texts.set('雨夜', { text: text + end });
    await pause();
  }
  expect(error.mock.calls).toEqual([['设备空间不足，未保存的内容可能在退出后丢失']]);
  texts.set('雨夜', { text });
  write.mockImplementation(writeAnyway);
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text } });

  limitSpace(0);
  texts.set('雨夜', { text: `${text}……` });
  await pause();
  expect(error).toHaveBeenCalledTimes(2);
  write.mockImplementation(writeAnyway);

  texts.set('长夜', { text: text.repeat(50_000) }); // Android could write this but not read it
  await pause();
  expect((await readAgain(name)).长夜).toEqual({ text: '雨下' });
});

test('deletes the texts of a deleted account, including those that are being written', async () => {
  const { name, texts } = await start();
  texts.set('雨夜', { text: '雨下了' });
  signIn(2);
  texts.set('晴天', { text: '出太阳' });
  const staying = ['pushToken:installationId', 'unsentMessage:1:2:a'];
  const going = ['unsentMessage:2:1:b', 'lastDivinationQuestion', 'auth_last_phone'];
  for (const key of [...staying, ...going]) void AppStorage.setItem(key, '{}');
  scheduleSave();
  jest.advanceTimersByTime(1000);
  forgetUser();
  await pause();
  const left = new Set(await AppStorage.getAllKeys());
  expect(left).toEqual(new Set([...staying, `unsavedWork:${name}:1:雨夜`]));
});

test("doesn't restore text if another user signs in while it loads", async () => {
  const { name, texts } = await start();
  texts.set('雨夜', { text: '雨下了' });
  await pause();
  const reading = start(name);
  signIn(2);
  expect((await reading).texts.size).toBe(0);
  signIn(1);
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨下了' } });
});

test("keeps the stored texts if they can't be restored yet", async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { name, texts } = await start();
  texts.set('雨夜', { text: '雨下了' });
  await pause();
  keepForUser<Text>({
    name,
    read: () => new Map(),
    restore: () => {
      throw new Error('另一种格式');
    },
  });
  await pause();
  expect(await readAgain(name)).toEqual({ 雨夜: { text: '雨下了' } });
});

test('an open page stays ready while another page loads its texts', async () => {
  const results = new Set<boolean>();
  await renderHook(() => results.add(useIsRestored()));
  await act(() => void start());
  expect(results).toEqual(new Set([true]));
});
