import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, userEvent, waitFor } from '@testing-library/react-native';
import { Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { PaperProvider } from 'react-native-paper';
import { editImage, measureImage } from '@/platform/device/imageEditor';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { MediaSceneType } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { CreationAvatarCropScreen } from './crop/CreationAvatarCropScreen';
import { CreationStandingCropScreen } from './crop/CreationStandingCropScreen';
import { CreationAssetLibraryScreen } from './library/CreationAssetLibraryScreen';
import { CreationImagePicker } from './pick/CreationImagePicker';
import { useCreationImagePickStore } from './pick/useCreationImagePickStore';

jest.mock('@/platform/device/imagePicker');
jest.mock('@/platform/device/imageEditor');

const PHOTO_URI = 'file:///photo.jpg';
const LIBRARY_PICTURE = { media_id: '7', title: '雪夜', source_url: 'snow.jpg', created_at: 1 };
const onPortraitPicked = jest.fn();
const onCoverPicked = jest.fn();

/**
 * A form with two pickers: the first returns an image and an avatar cropped from it, the second
 * only an image.
 */
function Form() {
  const texts = { emptyHint: '', emptyActionLabel: '创造', trackName: '图片' };
  return (
    <>
      <CreationImagePicker
        {...texts}
        emptyTitle="立绘"
        accessibilityLabel="选择立绘"
        scene_type={MediaSceneType.Standing}
        onPicked={onPortraitPicked}
      />
      <CreationImagePicker
        {...texts}
        emptyTitle="封面"
        accessibilityLabel="选择封面"
        scene_type={MediaSceneType.Background}
        onPicked={onCoverPicked}
      />
      <ActionSheetHost />
    </>
  );
}

const press = async (label: string) => {
  const control = (await screen.findAllByLabelText(label)).at(-1);
  if (control) await userEvent.press(control);
};

const pickFromAlbum = async (label: string) => {
  await press(label);
  await press('从相册选取');
  await waitFor(() => expect(screen).toHavePathname('/creation-standing-crop'));
};

beforeEach(async () => {
  jest.clearAllMocks();
  jest.mocked(chooseFromSystem).mockResolvedValue([{ uri: PHOTO_URI, width: 900, height: 1600 }]);
  jest.mocked(measureImage).mockResolvedValue({ width: 900, height: 1600 });
  jest.mocked(editImage).mockResolvedValue({ uri: 'file:///cut.jpg', width: 900, height: 900 });
  let uploadCount = 0;
  fakeServer(({ url, data }) => {
    if (url?.endsWith('/getList')) return { data: { items: [LIBRARY_PICTURE] } };
    if (url?.endsWith('/save')) return { data: { media_id: '1', ...JSON.parse(data) } };
    uploadCount += 1;
    return { data: [{ media_url: `stored-${uploadCount}.jpg` }] };
  });
  await renderRouter({
    _layout: () => (
      <PaperProvider>
        <QueryClientProvider client={queryClient}>
          <GestureHandlerRootView>
            <Stack />
          </GestureHandlerRootView>
        </QueryClientProvider>
      </PaperProvider>
    ),
    index: Form,
    'creation-asset-library': () => <CreationAssetLibraryScreen searchParams={{}} />,
    'creation-standing-crop': CreationStandingCropScreen,
    'creation-avatar-crop': CreationAvatarCropScreen,
  });
});

test('returns an image from the album to its form after both crops', async () => {
  await pickFromAlbum('选择立绘');
  await press('确认裁剪');
  await waitFor(() => expect(screen).toHavePathname('/creation-avatar-crop'));
  await press('完成');
  await waitFor(() => expect(screen).toHavePathname('/'));
  expect(onPortraitPicked.mock.calls).toEqual([
    [{ image_url: 'stored-1.jpg', avatar_url: 'stored-2.jpg' }],
  ]);
});

test('returns to the form if the phone cannot show the image', async () => {
  await pickFromAlbum('选择立绘');
  const picture = await waitFor(() => {
    const [shown] = screen.container.queryAll(({ props }) => props.source?.[0]?.uri === PHOTO_URI);
    if (!shown) throw new Error('no picture');
    return shown;
  });
  await fireEvent(picture, 'error', { nativeEvent: { error: 'Failed to load resource' } });
  await waitFor(() => expect(screen).toHavePathname('/'));
});

test('ignores the late result of a pick if the user has started another one', async () => {
  await pickFromAlbum('选择立绘');
  await press('确认裁剪');
  await waitFor(() => expect(screen).toHavePathname('/creation-avatar-crop'));
  const cutting = new PromiseDefer<Awaited<ReturnType<typeof editImage>>>();
  jest.mocked(editImage).mockReturnValueOnce(cutting.promise);
  await press('完成');
  await testRouter.back();
  await testRouter.back();
  await pickFromAlbum('选择封面');
  await act(async () => cutting.resolve({ uri: 'file:///late.jpg', width: 900, height: 900 }));
  expect(screen).toHavePathname('/creation-standing-crop');
  await press('确认裁剪');
  await waitFor(() => expect(screen).toHavePathname('/'));
  expect(onCoverPicked).toHaveBeenCalledTimes(1);
  expect(onPortraitPicked).not.toHaveBeenCalled();
});

test('delivers a reference image from the library only if the user confirms it', async () => {
  const takeReference = jest.fn();
  const openLibrary = async () => {
    useCreationImagePickStore.getState().setReferImageOnPicked(takeReference);
    await testRouter.push('/creation-asset-library');
    await press('选择素材 雪夜');
  };
  await openLibrary();
  await testRouter.back();
  const { working, referImageOnPicked } = useCreationImagePickStore.getState();
  expect({ working, referImageOnPicked }).toEqual({ working: null, referImageOnPicked: null });

  await openLibrary();
  await press('使用此资源');
  await waitFor(() => expect(screen).toHavePathname('/'));
  expect(takeReference.mock.calls).toEqual([['snow.jpg']]);
});

test.each(['/creation-standing-crop', '/creation-avatar-crop'])(
  '%s offers a way back if there is no image to crop',
  async (address) => {
    await testRouter.push(address);
    await screen.findByText('没有要裁剪的图片，请返回重新选择');
    await press('返回');
    await waitFor(() => expect(screen).toHavePathname('/'));
  },
);
