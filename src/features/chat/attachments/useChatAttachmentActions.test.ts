import { act, renderHook, waitFor } from '@testing-library/react-native';
import { sendMediaPick } from '@/features/media/picker/sendMediaPick';
import { useMediaPickerStore } from '@/features/media/picker/useMediaPickerStore';
import { editImage } from '@/platform/device/imageEditor';
import {
  listLibraryAlbums,
  queryLibrary,
  readLibraryPermission,
} from '@/platform/device/mediaLibrary';
import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { buildPendingMessageContents } from './buildPendingMessageContents';
import { useChatAttachmentActions } from './useChatAttachmentActions';

jest.mock('@/platform/device/mediaLibrary');
jest.mock('@/platform/device/imageEditor');
jest.mock('expo-router', () => ({ useNavigation: () => ({ isFocused: () => true }) }));

const stored = (...names: string[]) => ({
  data: names.map((name) => ({ media_url: name, value_understand_info: { of: name } })),
});

/** Picks the named photos in the photo picker that the bar opens. */
async function choose(bar: { current: { onOpenPhotos: () => unknown } }, ...names: string[]) {
  await act(async () => void bar.current.onOpenPhotos());
  for (const name of names) useMediaPickerStore.getState().toggleSelectAsset(name);
  await act(async () => void sendMediaPick([]));
}

const toasted = (text: string) =>
  waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(text));

const setMenuExpanded = jest.fn();
const openBar = async () => {
  const { result } = await renderHook(() =>
    useChatAttachmentActions({ setMenuExpanded, onSendLocation: jest.fn() }),
  );
  return result;
};

beforeEach(() => {
  jest.mocked(readLibraryPermission).mockResolvedValue({ granted: true, canAskAgain: false });
  jest.mocked(listLibraryAlbums).mockResolvedValue([]);
  jest.mocked(queryLibrary).mockResolvedValue({
    assets: [...'abc'].map((id) => ({ id, uri: id, filename: id, mediaType: 'photo' })),
    endCursor: '',
    hasNextPage: false,
    totalCount: 3,
  });
  jest.mocked(editImage).mockImplementation(async (uri) => ({ uri, width: 1, height: 1 }));
});
afterEach(() => {
  jest.clearAllMocks();
  message.destroy();
});

test('keeps up to three pending images in the order they were added', async () => {
  const bar = await openBar();
  fakeServer(() => stored('a', 'b'));
  await choose(bar, 'a', 'b');
  fakeServer(() => stored('a'));
  await choose(bar, 'b', 'a'); // only one more image fits, so picking 'a' deselects 'b'
  expect(setMenuExpanded).toHaveBeenCalledTimes(2);

  const waiting = bar.current.pendingAttachments;
  expect(buildPendingMessageContents({ text: ' 看 \n', attachments: waiting })).toEqual([
    { type: 'image', value: 'a', valueUnderstandInfo: { of: 'a' } },
    { type: 'image', value: 'b', valueUnderstandInfo: { of: 'b' } },
    { type: 'image', value: 'a', valueUnderstandInfo: { of: 'a' } },
    { type: 'text', value: '看' },
  ]);

  await act(() => bar.current.onOpenPhotos());
  await toasted('一条消息最多发送 3 张图片');
  expect(setMenuExpanded).toHaveBeenCalledTimes(2);
  await act(() => bar.current.removePendingAttachment(waiting[0]?.id ?? ''));
  expect(bar.current.pendingAttachments.map(({ uri }) => uri)).toEqual(['b', 'a']);
});

test('ignores a second pick while an upload is in progress', async () => {
  const bar = await openBar();
  const upload = new PromiseDefer<ReturnType<typeof stored>>();
  fakeServer(() => upload.promise);
  await choose(bar, 'a', 'b', 'c');
  await act(() => bar.current.onOpenPhotos());
  await act(async () => upload.resolve(stored('a', 'b', 'c')));
  expect(bar.current.pendingAttachments).toHaveLength(3);
});
