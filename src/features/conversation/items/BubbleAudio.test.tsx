import { act, render, screen, userEvent } from '@testing-library/react-native';
import { useAudioProgressStore } from '@/features/voice/playback/useAudioProgressStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { BubbleAudio } from './BubbleAudio';

const mockPlayer = { addListener() {}, pause() {}, replace() {}, play() {}, async seekTo() {} };
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer }));

const bubble = (value: string) => screen.getByRole('button', { name: `播放语音：${value}` });
const playingId = () => useAudioProgressStore.getState().activeId;
const sound = { sourceUrl: 'https://sounds.test/a.mp3', durationMs: 3200 };

/** Keeps the bubbles on the screen until they have requested their audio. */
const stay = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(() => {
  jest.useFakeTimers();
  runUserScopedResets();
});

test('requests the audio of a bubble only once until sign-out, even if the bubble remounts', async () => {
  const late = new PromiseDefer<{ data: typeof sound }>();
  const requests = fakeServer(() => late.promise);
  const showAgain = async () => {
    await screen.unmount();
    await render(<BubbleAudio value="早" messageIdFromDb="7" contentIndex={0} />);
    await stay();
  };
  await render(<BubbleAudio value="早" messageIdFromDb="7" contentIndex={0} />);
  await stay();
  await showAgain();
  setTimeout(() => late.resolve({ data: sound }), 200); // before the next bubble requests it
  await showAgain();
  await showAgain();
  expect(screen.getByText('3″')).toBeOnTheScreen();
  expect(requests).toHaveLength(1);

  runUserScopedResets();
  await showAgain();
  expect(requests).toHaveLength(2);
});

test('requests no audio for a bubble that the user scrolls past', async () => {
  const requests = fakeServer(() => ({ data: sound }));
  await render(<BubbleAudio value="早" messageIdFromDb="7" contentIndex={0} />);
  await screen.unmount();
  await stay();
  expect(requests).toHaveLength(0);
});

test('requests the audio again on the next tap if the server failed to generate it', async () => {
  const answers = [{ success: false }, { data: {} }, { data: sound }];
  const requests = fakeServer(() => answers[requests.length - 1] ?? {});
  await render(<BubbleAudio value="早" messageIdFromDb="7" contentIndex={1} />);
  expect(screen.queryByText('-″')).toBeNull(); // a spinner replaces it
  await stay();
  expect(screen.getByText('-″')).toBeOnTheScreen();

  await userEvent.press(bubble('早'));
  expect(screen.getByText('点击重试')).toBeOnTheScreen();
  expect(screen.getByText('语音准备失败')).toBeOnTheScreen();
  await userEvent.press(bubble('早'));
  expect(screen.getByText('3″')).toBeOnTheScreen();
  expect(screen.queryByText('语音准备失败')).toBeNull();
  expect(playingId()).toBe('chat-audio-7-1');
});

test('requests no audio until the message is stored', async () => {
  const requests = fakeServer(() => ({ data: sound }));
  const { rerender } = await render(<BubbleAudio value="早" contentIndex={0} />);
  await userEvent.press(bubble('早'));
  expect(screen.getByText('消息尚未同步，请稍后再试')).toBeOnTheScreen();
  expect(requests).toHaveLength(0);

  await rerender(<BubbleAudio value="早" contentIndex={0} messageIdFromDb="7" />);
  await stay();
  expect(screen.getByText('3″')).toBeOnTheScreen();
  expect(screen.queryByText('消息尚未同步，请稍后再试')).toBeNull();
});

test.each([
  ['the user has tapped another sound', 'chat-audio-9-0'],
  ['its bubble has unmounted', null],
])("doesn't play a sound that loads late if %s", async (_, expectedId) => {
  const late = new PromiseDefer<{ data: typeof sound }>();
  const answers = [{ success: false }, late.promise];
  const requests = fakeServer(() => answers[requests.length - 1] ?? {});
  const { unmount } = await render(
    <>
      <BubbleAudio value="早" messageIdFromDb="7" contentIndex={0} />
      <BubbleAudio value="晚" messageIdFromDb="9" contentIndex={0} {...sound} />
    </>,
  );
  await stay();
  await userEvent.press(bubble('早'));
  if (expectedId) await userEvent.press(bubble('晚'));
  else await unmount();
  await act(() => late.resolve({ data: sound }));
  expect(playingId()).toBe(expectedId);
});
