import { waitFor } from '@testing-library/react-native';
import { editImage, measureImage } from '@/platform/device/imageEditor';
import {
  addToLibrary,
  listLibraryAlbums,
  queryLibrary,
  readLibraryPermission,
} from '@/platform/device/mediaLibrary';
import type { LibraryPage, LibraryQuery } from '@/platform/device/mediaLibraryTypes';
import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { openMediaPicker } from './openMediaPicker';
import { sendMediaPick } from './sendMediaPick';
import { MediaPickerScene } from './types';
import { useMediaPickerStore } from './useMediaPickerStore';

jest.mock('@/platform/device/mediaLibrary');
jest.mock('@/platform/device/imageEditor');

const chatOptions = { scene: MediaPickerScene.Message };
const picker = () => useMediaPickerStore.getState();
const shownIds = () => picker().assets.map(({ id }) => id);
const toasted = (text: string) =>
  waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(text));
const settled = () => waitFor(() => expect(picker().initializing).toBe(false));

const pageOf = (names: string, hasNextPage = false): LibraryPage => ({
  assets: [...names].map((id) => ({
    id,
    uri: `file:///${id}.png`,
    filename: `${id}.png`,
    mediaType: 'photo',
  })),
  endCursor: names,
  hasNextPage,
  totalCount: names.length,
});

/** Answers the queries to the fake photo library, whose album "trip" contains "x", "y" and "z". */
let answer: (query: LibraryQuery) => LibraryPage | Promise<LibraryPage>;

beforeEach(() => {
  jest.spyOn(console, 'warn').mockReturnValue();
  answer = ({ albumId, after }) =>
    albumId ? pageOf('xyz') : pageOf(after ? 'de' : 'abcd', !after);
  jest.mocked(readLibraryPermission).mockResolvedValue({ granted: true, canAskAgain: false });
  jest.mocked(queryLibrary).mockImplementation(async (query) => answer(query));
  jest.mocked(listLibraryAlbums).mockResolvedValue([{ id: 'trip', title: '旅行', assetCount: 3 }]);
  jest.mocked(measureImage).mockResolvedValue({ width: 400, height: 300 });
  jest.mocked(editImage).mockImplementation(async (uri) => ({ uri, width: 1, height: 1 }));
});
afterEach(() => {
  picker().close();
  message.destroy();
});

test('keeps the order of selection and enforces the maximum', async () => {
  void openMediaPicker(chatOptions);
  await settled();
  for (const id of 'abcd') picker().toggleSelectAsset(id);
  expect(picker().selectedIds).toEqual(['a', 'b', 'c']);
  await toasted('最多选择 3 个媒体');
  for (const id of 'bdb') picker().toggleSelectAsset(id);
  expect(picker().selectedIds).toEqual(['a', 'c', 'd']);

  void openMediaPicker({ ...chatOptions, selectionMode: 'single', maxCount: 5 });
  await settled();
  expect(picker().selectedIds).toEqual([]);
  for (const id of 'ab') picker().toggleSelectAsset(id);
  expect(picker().selectedIds).toEqual(['b']);
});

test('loads pages of the shown album despite failed and stale responses', async () => {
  void openMediaPicker(chatOptions);
  await settled();
  const lateAnswer = new PromiseDefer<LibraryPage>();
  const defaultAnswer = answer;
  answer = () => lateAnswer.promise;
  const latePage = picker().loadNextPage();
  answer = defaultAnswer;
  await picker().setActiveAlbumId('trip');
  lateAnswer.resolve(pageOf('e'));
  await latePage;
  expect(shownIds()).toEqual(['x', 'y', 'z']);

  answer = () => Promise.reject(new Error('busy'));
  await picker().setActiveAlbumId('recents');
  await toasted('加载相册失败，请重试');
  expect(picker()).toMatchObject({ activeAlbumId: 'trip', initializing: false });

  answer = defaultAnswer;
  await picker().setActiveAlbumId('recents');
  answer = () => Promise.reject(new Error('busy'));
  await picker().loadNextPage();
  answer = defaultAnswer;
  await picker().loadNextPage();
  expect(shownIds()).toEqual([...'abcde']); // "d" was in both pages
});

test('a newer pick ends the previous one and ignores its stale responses', async () => {
  const permission = new PromiseDefer<{ granted: boolean; canAskAgain: boolean }>();
  jest.mocked(readLibraryPermission).mockReturnValueOnce(permission.promise);
  const first = openMediaPicker(chatOptions);
  const second = openMediaPicker(chatOptions);
  await expect(first).resolves.toBeNull();
  await settled();
  permission.resolve({ granted: true, canAskAgain: false });

  const upload = new PromiseDefer<{ data: unknown }>();
  fakeServer(() => upload.promise);
  const lateSend = sendMediaPick([], ['a']);
  const third = openMediaPicker(chatOptions);
  await expect(second).resolves.toBeNull();
  await settled();
  picker().toggleSelectAsset('b');
  upload.resolve({ data: [{ media_url: 'late' }] });
  await lateSend;
  expect(picker()).toMatchObject({ visible: true, uploading: null, selectedIds: ['b'] });

  fakeServer(() => ({ data: [{ media_url: 'b' }] }));
  await sendMediaPick([]);
  await expect(third).resolves.toEqual({ imageItems: [{ media_url: 'b' }] });
  expect(picker().visible).toBe(false);
});

test('lets a user with limited library access change the accessible photos', async () => {
  const limited = { granted: true, canAskAgain: true, accessPrivileges: 'limited' as const };
  jest.mocked(readLibraryPermission).mockResolvedValue(limited);
  void openMediaPicker(chatOptions);
  await settled();
  await waitFor(() => expect(picker().isAccessLimited).toBe(true));
  for (const id of ['a', 'url-1', 'b']) picker().toggleSelectAsset(id);
  jest.mocked(addToLibrary).mockImplementationOnce(async () => {
    answer = () => pageOf('xbcd');
    return [];
  });
  await picker().addAssets();
  expect(shownIds()).toEqual([...'xbcd']);
  expect(picker().selectedIds).toEqual(['url-1', 'b']); // the user withdrew access to "a"

  jest.mocked(readLibraryPermission).mockResolvedValue({ ...limited, accessPrivileges: 'all' });
  jest.mocked(addToLibrary).mockResolvedValueOnce([]);
  await picker().addAssets();
  expect(picker().isAccessLimited).toBe(false);
  expect(picker().albums.map(({ title }) => title)).toEqual(['最近项目', '旅行']);
});

test("ends the pick with an error message if the library can't be read", async () => {
  answer = () => Promise.reject(new Error('busy'));
  await expect(openMediaPicker(chatOptions)).resolves.toBeNull();
  expect(picker().visible).toBe(false);
  await toasted('加载相册失败，请重试');
});

test('uploads files in one request, then links, and returns them in order of selection', async () => {
  const link = { id: 'url-1', url: 'https://a.cn/1.png', mediaType: 'image' as const };
  const requests = fakeServer(({ url }) =>
    url?.endsWith('Url')
      ? { data: { media_url: 'link' } }
      : { data: [{ media_url: 'c' }, { media_url: 'a' }] },
  );
  const pick = openMediaPicker({ ...chatOptions, aspectRatio: [1, 1], withUnderstand: true });
  await settled();
  for (const id of ['c', link.id, 'a']) picker().toggleSelectAsset(id);
  await sendMediaPick([link]);
  await expect(pick).resolves.toEqual({
    imageItems: [{ media_url: 'c' }, { media_url: 'link' }, { media_url: 'a' }],
  });
  expect(requests.map(({ url }) => url)).toEqual([
    '/users/uploadChatImageByFile',
    '/users/uploadChatMediaByExternalUrl',
  ]);
  expect(editImage).toHaveBeenCalledWith(
    'file:///c.png',
    expect.objectContaining({ crop: { originX: 50, originY: 0, width: 300, height: 300 } }),
  );
});

test.each([
  ['图片太大', { success: false, error: '图片太大' }],
  ['上传失败', { data: [{ media_url: 'a' }] }],
])('ends the pick and shows "%s" if an upload fails', async (text, reply) => {
  fakeServer(() => reply);
  const pick = openMediaPicker(chatOptions);
  await settled();
  for (const id of 'ab') picker().toggleSelectAsset(id);
  await sendMediaPick([]);
  await expect(pick).resolves.toBeNull();
  await toasted(text);
});
