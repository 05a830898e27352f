import { act, renderHook } from '@testing-library/react-native';
import { useTypewriterText } from './useTypewriterText';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));

async function type(text: string, active = true) {
  const onComplete = jest.fn();
  const seen: string[] = [];
  const view = await renderHook(
    (props: { text: string; key: string }) => {
      const visible = useTypewriterText({
        text: props.text,
        playback: { active, key: props.key, onComplete },
      });
      seen.push(visible);
      return visible;
    },
    { initialProps: { text, key: 'a' } },
  );
  return { ...view, seen, onComplete };
}

test('types from the first letter to the last and completes once', async () => {
  const { result, onComplete, unmount } = await type('你好呀');
  expect(result.current).toBe('你');
  await pass(96);
  expect(result.current).toBe('你好');
  expect(onComplete).not.toHaveBeenCalled();
  await pass(64);
  expect(result.current).toBe('你好呀');
  await pass(1000);
  expect(onComplete).toHaveBeenCalledTimes(1);
  await unmount();
});

test('starts again with the first letter if the text or key changes', async () => {
  const { result, rerender, seen, onComplete } = await type('你好呀');
  await pass(1000);
  for (const props of [
    { text: '你好呀', key: 'b' },
    { text: '再见了', key: 'b' },
  ]) {
    seen.length = 0;
    await rerender(props);
    expect(new Set(seen)).toEqual(new Set([props.text[0]]));
    await pass(1000);
    expect(result.current).toBe(props.text);
  }
  expect(onComplete).toHaveBeenCalledTimes(3);
});

test('shows the whole text at once without an active playback, and completes an empty text at once', async () => {
  const inactive = await type('你好呀', false);
  await pass(1000);
  expect(inactive.seen).toEqual(['你好呀']);
  expect(inactive.onComplete).not.toHaveBeenCalled();

  const empty = await type('');
  expect(empty.onComplete).toHaveBeenCalledTimes(1);
});
