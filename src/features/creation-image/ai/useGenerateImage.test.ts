import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { MediaCreatedFrom, MediaSceneType } from '@/shared/chat/sessions';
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
const working = () => useCreationImagePickStore.getState().working?.source_url;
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
  ['has started another pick', beginPick, MADE, undefined, '图片已生成，可在资源库中找到'],
  ['gets no image', () => {}, { data: {} }, undefined, '生图失败，请稍后重试'],
])('shows the right result if the user %s', async (_, meanwhile, envelope, picture, text) => {
  const response = new PromiseDefer<object>();
  fakeServer(({ url }) => (url?.endsWith('getList') ? { data: { items: [] } } : response.promise));
  const pickId = beginPick();
  const { result } = await renderHook(() => useGenerateImage(pickId));
  await act(async () => void result.current.generate(REQUEST));
  expect(result.current.generating).toBe(true);
  meanwhile();
  await act(async () => response.resolve(envelope));
  await act(() => sleep(5));
  expect(working()).toBe(picture);
  expect(toast()).toBe(text);
  expect(result.current.generating).toBe(false);
});

const libraryItem = (media_id: string, created_from: string = MediaCreatedFrom.Ai) => ({
  media_id,
  source_url: `${media_id}.png`,
  created_from,
});
/**
 * Starts a new image pick and generates an image in it, as if the page had been reopened. Each test
 * needs its own prompt, because a retry of a failed request first looks for its image.
 */
async function generate(prompt: string) {
  const { result } = await renderHook(useGenerateImage, { initialProps: beginPick() });
  await act(async () => void result.current.generate({ ...REQUEST, prompt }));
}

test('generates an image only once if its page is reopened and the response gets lost', async () => {
  const library = [libraryItem('old')];
  const response = new PromiseDefer<object>();
  const requests = fakeServer(({ url }) =>
    url?.endsWith('getList') ? { data: { items: [...library] } } : response.promise,
  );
  await generate('金发');
  await generate('金发');
  library.unshift(libraryItem('uploaded', MediaCreatedFrom.Upload), libraryItem('new'));
  await act(async () => response.resolve({ status: 504 }));
  await waitFor(() => expect(working()).toBe('new.png'));
  await act(() => sleep(5));
  expect(toast()).toBeUndefined();
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(1);
});

test('does not confuse a lost image with one from an earlier request', async () => {
  const library: object[] = [];
  const responses = { 左: new PromiseDefer<object>(), 右: new PromiseDefer<object>() };
  fakeServer(({ url, data }) =>
    url?.endsWith('getList')
      ? { data: { items: [...library] } }
      : responses[JSON.parse(data).prompt as keyof typeof responses].promise,
  );
  await generate('左');
  await generate('右');
  library.push(libraryItem('left'), libraryItem('right'));
  await act(async () => responses.左.resolve({ data: { item: library[0] } }));
  await act(async () => responses.右.resolve({ status: 504 }));
  await waitFor(() => expect(working()).toBe('right.png'));
});
