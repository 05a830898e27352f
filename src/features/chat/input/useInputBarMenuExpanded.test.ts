import { act, renderHook } from '@testing-library/react-native';
import { AppStorage } from '@/platform/storage/AppStorage';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useInputBarMenuExpanded } from './useInputBarMenuExpanded';

const pair = (otherUserId: string) => ({ currentUserId: '1', otherUserId });
const open = async (otherUserId: string) => {
  const { result } = await renderHook(() => useInputBarMenuExpanded(pair(otherUserId)));
  return result;
};
const settle = () => act(async () => {});

beforeEach(() => AppStorage.clear());

test('remembers for each conversation whether the grid was open', async () => {
  await AppStorage.setItem('chat_history', '{broken');
  const first = await open('2');
  await act(() => first.current.setExpanded(true));
  const second = await open('3');
  await settle();
  expect(second.current.expanded).toBe(false);
  await act(() => {
    second.current.setExpanded(true);
    second.current.setExpanded(false);
  });
  await settle();
  expect(await AppStorage.getJson('chat_history')).toEqual({
    'chat::1::2': { expandPlusMenu: true },
    'chat::1::3': { expandPlusMenu: false },
  });
  const again = await open('2');
  await settle();
  expect(again.current.expanded).toBe(true);
});

test('ignores a stored value that loads after the user has tapped the button', async () => {
  const stored = new PromiseDefer<string>();
  jest.spyOn(AppStorage, 'getItem').mockReturnValueOnce(stored.promise);
  const menu = await open('2');
  await act(() => menu.current.setExpanded(false));
  await act(async () => stored.resolve('{"chat::1::2":{"expandPlusMenu":true}}'));
  expect(menu.current.expanded).toBe(false);
});
