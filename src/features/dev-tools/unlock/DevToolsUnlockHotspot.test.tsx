import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Text } from 'react-native';
import { DevToolsEntryRow } from './DevToolsEntryRow';
import { DevToolsUnlockHotspot } from './DevToolsUnlockHotspot';
import { DevToolsUnlockTitle } from './DevToolsUnlockTitle';
import { useDevToolsUnlockStore } from './useDevToolsUnlockStore';

async function tap(text: string, times: number, pauseMs: number) {
  for (let tapped = 0; tapped < times; tapped += 1) {
    jest.advanceTimersByTime(pauseMs);
    await fireEvent.press(screen.getByText(text));
  }
}

const isUnlocked = () => useDevToolsUnlockStore.getState().unlocked;

beforeEach(() => {
  jest.useFakeTimers();
  useDevToolsUnlockStore.getState().lock();
});

test('ten taps with short pauses show the entry row immediately', async () => {
  await render(
    <>
      <DevToolsUnlockTitle title="设置" />
      <DevToolsEntryRow />
    </>,
  );
  await tap('设置', 9, 100);
  await tap('设置', 1, 2001);
  await tap('设置', 8, 2000);
  expect(screen.queryByText('开发者工具')).toBeNull();
  await tap('设置', 1, 2000);
  expect(screen.getByText('开发者工具')).toBeOnTheScreen();
});

test('a hotspot with `open` opens the developer tools after every ten taps', async () => {
  const push = jest.spyOn(router, 'push').mockImplementation();
  await render(
    <DevToolsUnlockHotspot open>
      <Text>标志</Text>
    </DevToolsUnlockHotspot>,
  );
  await tap('标志', 20, 100);
  expect(push.mock.calls).toEqual([['/dev-tools'], ['/dev-tools']]);
  expect(isUnlocked()).toBe(true);
  await act(async () => jest.runOnlyPendingTimers());
});
