import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { captureException } from '@/platform/crash/crashReporting';
import { env } from '@/platform/env/env';
import { ImageShower } from './ImageShower';
import { reportRemoteMediaLoadFailure } from './reportRemoteMediaLoadFailure';
import { UserAvatar } from './UserAvatar';

jest.mock('@/platform/crash/crashReporting', () => ({ captureException: jest.fn() }));

test.each(['/a.png', 'a/../b.png', 'a.png?x=1', 'file:///a.png', '  '])(
  'shows a placeholder for the malformed address "%s"',
  async (address) => {
    await render(<ImageShower uri={address} />);
    expect(screen.getByText('地址无效')).toBeOnTheScreen();
    await render(<UserAvatar nickname="😀小满" avatarUrl={address} />);
    expect(screen.getByText('😀', { includeHiddenElements: true })).toBeOnTheScreen();
  },
);

const picture = () => {
  const [image] = screen.container.queryAll(({ type }) => type.endsWith('ExpoImage'));
  if (!image) throw new Error('no picture');
  return image;
};

test('a tap reloads an image that has failed and opens one that has loaded', async () => {
  const onPress = jest.fn();
  await render(<ImageShower uri="a.png" onPress={onPress} />);
  await userEvent.press(picture());
  await fireEvent(picture(), 'error', { nativeEvent: { error: 'gone' } });
  await userEvent.press(screen.getByText('点击重试'));
  expect(screen.queryByText('加载失败')).toBeNull();
  expect(onPress).not.toHaveBeenCalled();

  await fireEvent(picture(), 'load', { nativeEvent: {} });
  await userEvent.press(picture());
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('an avatar can be tapped while its image is loading and after it has failed', async () => {
  const onPress = jest.fn();
  await render(<UserAvatar avatarUrl="a.png" onPress={onPress} />);
  await userEvent.press(picture());
  expect(onPress).toHaveBeenCalledTimes(1);
  await fireEvent(picture(), 'error', { nativeEvent: { error: 'gone' } });
  await userEvent.press(screen.getByText('加载失败'));
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('reports a broken image at most once a minute', () => {
  jest.useFakeTimers();
  jest.replaceProperty(env, 'IS_DEV', false);
  const reportFailure = (uri: string) => reportRemoteMediaLoadFailure({ uri, scene: 'avatar' });
  reportFailure('https://cdn.site/a.png?size=1');
  jest.advanceTimersByTime(59_999);
  reportFailure('https://cdn.site/a.png?size=2');
  expect(captureException).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1);
  reportFailure('https://cdn.site/a.png');
  expect(captureException).toHaveBeenCalledTimes(2);

  reportFailure('covers/a.png');
  expect(captureException).toHaveBeenLastCalledWith(
    expect.any(Error),
    expect.objectContaining({
      fingerprint: ['remote-media-load', 'avatar', 'invalid-url', 'covers/a.png'],
    }),
  );
});
