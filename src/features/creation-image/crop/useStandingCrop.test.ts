import { act, renderHook, waitFor } from '@testing-library/react-native';
import { editImage } from '@/platform/device/imageEditor';
import { fakeServer } from '@/platform/server/fakeServer';
import { MediaCreatedFrom, MediaSceneType } from '@/shared/chat/sessions';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { CreationImageCropMode, type WorkingImage } from '../types';
import { useStandingCrop } from './useStandingCrop';

jest.mock('@/platform/device/imageEditor');
jest.mock('expo-router', () => ({
  router: { navigate: () => {} },
  useNavigation: () => ({ isFocused: () => true, getState: () => undefined }),
  useRoute: () => ({ key: 'crop' }),
}));

const CUT = { uri: 'file:///cut.jpg', width: 900, height: 1600 };
const cropper = { current: { cropAsync: async () => CUT, reset: () => {} } };

async function openCrop(working: WorkingImage) {
  const { beginPick } = useCreationImagePickStore.getState();
  const pick = { cropMode: CreationImageCropMode.Full, scene_type: MediaSceneType.Standing };
  beginPick({ ...pick, working, onPicked: () => {} });
  const { result } = await renderHook(() => useStandingCrop(cropper));
  return () => act(() => result.current.confirm());
}

let saves = 0;
let isResponseLost = false;
let uploads: (string | undefined)[] = [];

beforeEach(() => {
  jest.mocked(editImage).mockResolvedValue(CUT);
  saves = 0;
  isResponseLost = false;
  const items: object[] = [{ media_id: 'old', source_url: 'old.jpg' }];
  fakeServer(({ url, data }) => {
    if (url?.endsWith('/getList')) return { data: { items } };
    if (!url?.endsWith('/save')) return { data: [{ media_url: uploads.shift() }] };
    saves += 1;
    const item = { media_id: 'new', ...JSON.parse(data) };
    items.push(item);
    return isResponseLost ? { status: 504 } : { data: item };
  });
});

test.each<[string, WorkingImage, number]>([
  ['an image from the album to the library only once', { source_url: 'file:///photo.jpg' }, 1],
  [
    'no second entry for an image from the library',
    { source_url: 'old.jpg', media_id: 'old', created_from: MediaCreatedFrom.Ai },
    0,
  ],
])('adds %s', async (_, working, count) => {
  uploads = ['first.jpg', 'second.jpg'];
  const confirm = await openCrop(working);
  await confirm();
  await confirm();
  expect(saves).toBe(count);
  expect(useCreationImagePickStore.getState().working).toMatchObject({
    media_id: working.media_id ?? 'new',
    source_url: 'second.jpg',
    crop_source_uri: CUT.uri,
  });
});

test('reports an upload without an address, and succeeds on the next attempt', async () => {
  uploads = [undefined, 'stored.jpg'];
  const confirm = await openCrop({ source_url: 'file:///photo.jpg' });
  await confirm();
  await waitFor(() =>
    expect(useMessageStore.getState().messageInfo?.message).toBe('裁剪失败：上传失败'),
  );
  expect(saves).toBe(0);
  await confirm();
  expect(useCreationImagePickStore.getState().working?.source_url).toBe('stored.jpg');
});

test('continues with an image that was saved although the response got lost', async () => {
  isResponseLost = true;
  uploads = ['stored.jpg'];
  const confirm = await openCrop({ source_url: 'file:///photo.jpg' });
  await confirm();
  expect(useCreationImagePickStore.getState().working).toMatchObject({
    media_id: 'new',
    source_url: 'stored.jpg',
  });
});
