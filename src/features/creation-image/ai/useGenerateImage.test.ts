import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { MediaSceneType } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { sleep } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { CreationImageCropMode } from '../types';
import { useGenerateImage } from './useGenerateImage';

let mockIsFocused = true;
jest.mock('expo-router', () => ({
  router: { navigate: () => {} },
  useNavigation: () => ({ isFocused: () => mockIsFocused }),
}));

const REQUEST = { scene_type: MediaSceneType.Standing, prompt: '银发', art_style: 'ink' };
const MADE = { data: { item: { media_id: '1', source_url: 'made.png' } } };
const beginPick = () =>
  useCreationImagePickStore.getState().beginPick({
    cropMode: CreationImageCropMode.Full,
    scene_type: MediaSceneType.Standing,
    onPicked: jest.fn(),
  });
const toast = () => useMessageStore.getState().messageInfo?.message;

beforeEach(() => {
  mockIsFocused = true;
  message.destroy();
});

test.each([
  ['waits', () => {}, MADE, 'made.png', undefined],
  [
    'has left the page',
    () => {
      mockIsFocused = false;
    },
    MADE,
    undefined,
    '图片已生成，可在资源库中找到',
  ],
  ['has begun another pick', beginPick, MADE, undefined, '图片已生成，可在资源库中找到'],
  ['gets no picture', () => {}, { data: {} }, undefined, '生图失败，请稍后重试'],
])('who %s is led on only to the own picture', async (_, meanwhile, envelope, working, text) => {
  const answer = new PromiseDefer<object>();
  fakeServer(({ url }) => (url?.endsWith('getList') ? { data: { items: [] } } : answer.promise));
  const pickId = beginPick();
  const { result } = await renderHook(() => useGenerateImage(pickId));
  await act(async () => void result.current.generate(REQUEST));
  expect(result.current.generating).toBe(true);
  meanwhile();
  await act(async () => answer.resolve(envelope));
  await act(() => sleep(5));
  expect(useCreationImagePickStore.getState().working?.source_url).toBe(working);
  expect(toast()).toBe(text);
  expect(result.current.generating).toBe(false);
});

test('a picture whose answer got lost is taken from the library, not drawn again', async () => {
  const drawn: object[] = [{ media_id: 'old', source_url: 'old.png' }];
  const requests = fakeServer(({ url }) => {
    if (url?.endsWith('getList')) return { data: { items: [...drawn] } };
    drawn.unshift({ media_id: 'new', source_url: 'new.png' });
    return { status: 504 };
  });
  const pickId = beginPick();
  const { result } = await renderHook(() => useGenerateImage(pickId));
  await act(() => result.current.generate(REQUEST));
  expect(useCreationImagePickStore.getState().working?.source_url).toBe('new.png');
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
});

test('a lost picture is not mixed up with one that was left to be drawn', async () => {
  const drawn: object[] = [];
  const answers = { 左: new PromiseDefer<object>(), 右: new PromiseDefer<object>() };
  fakeServer(({ url, data }) =>
    url?.endsWith('getList')
      ? { data: { items: [...drawn] } }
      : answers[JSON.parse(data).prompt as keyof typeof answers].promise,
  );
  const generate = async (prompt: string) => {
    const { result } = await renderHook(useGenerateImage, { initialProps: beginPick() });
    await act(async () => void result.current.generate({ ...REQUEST, prompt }));
  };
  await generate('左');
  await generate('右');
  const left = { media_id: 'left', source_url: 'left.png' };
  drawn.push(left, { media_id: 'right', source_url: 'right.png' });
  await act(async () => answers.左.resolve({ data: { item: left } }));
  await act(async () => answers.右.resolve({ status: 504 }));
  await act(() => sleep(5));
  expect(useCreationImagePickStore.getState().working?.source_url).toBe('right.png');
});
