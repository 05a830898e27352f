import { act, renderHook, waitFor } from '@testing-library/react-native';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { buildPendingMessageContents } from './buildPendingMessageContents';
import { useChatAttachmentActions } from './useChatAttachmentActions';

jest.mock('expo-image-picker');
jest.mock('expo-router', () => ({ useNavigation: () => ({ isFocused: () => true }) }));
const library = jest.mocked(launchImageLibraryAsync);

const choose = (...names: string[]) =>
  library.mockResolvedValueOnce({
    canceled: false,
    assets: names.map((name) => ({ uri: `file:///${name}`, width: 1, height: 1 })),
  });
const stored = (...names: string[]) => ({
  data: names.map((name) => ({ media_url: name, value_understand_info: { of: name } })),
});

const toasted = (text: string) =>
  waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(text));

const setMenuExpanded = jest.fn();
const openBar = async () => {
  const { result } = await renderHook(() =>
    useChatAttachmentActions({ setMenuExpanded, onSendLocation: jest.fn() }),
  );
  return result;
};

beforeEach(() => jest.spyOn(console, 'debug').mockReturnValue());
afterEach(() => {
  jest.clearAllMocks();
  message.destroy();
});

test('pictures wait in the order in which they were added, three at most', async () => {
  const bar = await openBar();
  fakeServer(() => stored('a', 'b'));
  choose('a', 'b');
  await act(() => bar.current.onOpenPhotos());
  fakeServer(() => stored('a'));
  choose('a');
  await act(() => bar.current.onOpenPhotos());
  expect(library).toHaveBeenLastCalledWith(expect.objectContaining({ selectionLimit: 1 }));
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

test('nobody can pick more while an upload is under way', async () => {
  const bar = await openBar();
  const upload = new PromiseDefer<ReturnType<typeof stored>>();
  fakeServer(() => upload.promise);
  choose('a', 'b', 'c');
  await act(async () => void bar.current.onOpenPhotos());
  await act(() => bar.current.onOpenPhotos());
  expect(library).toHaveBeenCalledTimes(1);
  await act(async () => upload.resolve(stored('a', 'b', 'c')));
  expect(bar.current.pendingAttachments).toHaveLength(3);
});

test.each([
  ['图片太大', { success: false, error: '图片太大' }],
  ['上传失败', stored('a')],
])('a failed upload adds nothing and says "%s"', async (text, answer) => {
  const bar = await openBar();
  fakeServer(() => answer);
  choose('a', 'b');
  await act(() => bar.current.onOpenPhotos());
  expect(bar.current.pendingAttachments).toEqual([]);
  await toasted(text);
});
