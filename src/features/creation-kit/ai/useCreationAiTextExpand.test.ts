import { act, renderHook } from '@testing-library/react-native';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { sleep } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import type { CaptureWork } from '../session/captureOpening';
import { useCreationAiTextExpand } from './useCreationAiTextExpand';

const onExpanded = jest.fn();

async function openField(captureWork?: CaptureWork, getDraftText?: () => string) {
  const response = new PromiseDefer<object>();
  const requests = fakeServer(() => response.promise);
  const field = await renderHook(() =>
    useCreationAiTextExpand({
      scene: AiGenerateTextScene.CharacterOther,
      getSourceText: () => '',
      onExpanded,
      maxLength: 4,
      captureWork,
      getDraftText,
    }),
  );
  const expand = () => act(async () => void field.result.current.expand());
  const reply = (envelope: object) => act(async () => response.resolve(envelope));
  return { ...field, requests, expand, reply };
}

afterEach(() => {
  onExpanded.mockClear();
  message.destroy();
});

test('expands the text once for two taps, and cuts it at the limit without splitting a character', async () => {
  const { result, requests, expand, reply } = await openField();
  await expand();
  await expand();
  expect(result.current.expanding).toBe(true);
  await reply({ data: { text: '爱下雨🌧️天', balances: { energy: 7 } } });
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
  expect(onExpanded.mock.calls).toEqual([['爱下雨']]);
  expect(result.current.expanding).toBe(false);
  expect(useEnergyStore.getState().energy).toBe(7);
});

test.each([
  ['an empty response', { data: { text: ' ' } }, 'AI 扩写失败'],
  ['a refusal', { success: false, error: '内容不合适' }, '内容不合适'],
])('keeps the text of the field after %s', async (_, envelope, toast) => {
  const { expand, reply } = await openField();
  await expand();
  await reply(envelope);
  await act(() => sleep(5));
  expect(useMessageStore.getState().messageInfo?.message).toBe(toast);
  expect(onExpanded).not.toHaveBeenCalled();
});

test.each([
  ['a closed field of the same work', true, '', 1],
  ['a field that was reopened and edited', true, '新', 0],
  ['another work', false, '', 0],
])('applies a late AI text only if still wanted: %s', async (_, isSameWork, draftText, calls) => {
  let text = '';
  const { expand, reply, unmount } = await openField(
    () => () => isSameWork,
    () => text,
  );
  await expand();
  await unmount();
  text = draftText;
  await reply({ data: { text: '迟' } });
  expect(onExpanded).toHaveBeenCalledTimes(calls);
});

test('drops a late AI text if its field is closed and belongs to no work', async () => {
  const { expand, reply, unmount } = await openField();
  await expand();
  await unmount();
  await reply({ data: { text: '迟' } });
  expect(onExpanded).not.toHaveBeenCalled();
});
