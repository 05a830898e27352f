import { act, render, screen, userEvent } from '@testing-library/react-native';
import { useFullScreenVideo } from '@/features/media/video/useFullScreenVideo';
import { BubbleVideo } from './BubbleVideo';

type StatusListener = (change: { status: string }) => void;

/** The status listeners of each player created so far. */
const listenersByPlayer: Set<StatusListener>[] = [];

jest.mock('expo-video', () => ({
  VideoView: () => null,
  useVideoPlayer: () => {
    const { useState } = jest.requireActual('react');
    return useState(() => {
      const listeners = new Set<StatusListener>();
      listenersByPlayer.push(listeners);
      return {
        status: 'loading',
        pause: () => {},
        addListener: (_event: string, listener: StatusListener) => {
          listeners.add(listener);
          return { remove: () => listeners.delete(listener) };
        },
      };
    })[0];
  },
}));

const report = (status: string) =>
  act(() => {
    for (const listener of listenersByPlayer.at(-1) ?? []) listener({ status });
  });

test("offers a retry if a video doesn't load in time, and still shows a video that loads late", async () => {
  jest.useFakeTimers();
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await render(<BubbleVideo uri="chat/a.mp4" />);
  await act(() => jest.advanceTimersByTime(12_000));
  await user.press(screen.getByText('点击重试'));
  expect(listenersByPlayer).toHaveLength(2);

  await act(() => jest.advanceTimersByTime(11_000));
  expect(screen.queryByText('视频加载失败')).toBeNull();
  await act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('视频加载失败')).toBeOnTheScreen();
  await report('readyToPlay');
  expect(screen.queryByText('视频加载失败')).toBeNull();

  await user.press(screen.getByRole('button', { name: '播放视频' }));
  expect(useFullScreenVideo.getState()).toMatchObject({ visible: true, uri: 'chat/a.mp4' });
});
