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

test('types from the first letter on and ends with the last one', async () => {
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

test('a new text or key starts again, and never shows more than its first letter at first', async () => {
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

test('without an active playback the text is there at once, and an empty one is typed at once', async () => {
  const shown = await type('你好呀', false);
  await pass(1000);
  expect(shown.seen).toEqual(['你好呀']);
  expect(shown.onComplete).not.toHaveBeenCalled();

  const empty = await type('');
  expect(empty.onComplete).toHaveBeenCalledTimes(1);
});
