import { userEvent, waitFor } from '@testing-library/react-native';
import { Stack } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { PaperProvider } from 'react-native-paper';
import { editImage, measureImage } from '@/platform/device/imageEditor';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { fakeServer } from '@/platform/server/fakeServer';
import { MediaSceneType } from '@/shared/chat/sessions';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { CreationAvatarCropScreen } from './crop/CreationAvatarCropScreen';
import { CreationStandingCropScreen } from './crop/CreationStandingCropScreen';
import { CreationImagePicker } from './pick/CreationImagePicker';

jest.mock('@/platform/device/imagePicker');
jest.mock('@/platform/device/imageEditor');

const portrait = jest.fn();
const cover = jest.fn();

/** A form with both kinds of pick: one that also wants an avatar, one that wants the picture only. */
function Form() {
  const texts = { emptyHint: '', emptyActionLabel: '创造', trackName: '图片' };
  return (
    <>
      <CreationImagePicker
        {...texts}
        emptyTitle="立绘"
        accessibilityLabel="选择立绘"
        scene_type={MediaSceneType.Standing}
        onPicked={portrait}
      />
      <CreationImagePicker
        {...texts}
        emptyTitle="封面"
        accessibilityLabel="选择封面"
        scene_type={MediaSceneType.Background}
        onPicked={cover}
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
  jest.spyOn(console, 'debug').mockReturnValue();
  jest
    .mocked(chooseFromSystem)
    .mockResolvedValue([{ uri: 'file:///photo.jpg', width: 900, height: 1600 }]);
  jest.mocked(measureImage).mockResolvedValue({ width: 900, height: 1600 });
  jest.mocked(editImage).mockResolvedValue({ uri: 'file:///cut.jpg', width: 900, height: 900 });
  let stored = 0;
  fakeServer(({ url, data }) => {
    if (url?.endsWith('/save')) return { data: { media_id: '1', ...JSON.parse(data) } };
    stored += 1;
    return { data: [{ media_url: `stored-${stored}.jpg` }] };
  });
  await renderRouter({
    _layout: () => (
      <PaperProvider>
        <GestureHandlerRootView>
          <Stack />
        </GestureHandlerRootView>
      </PaperProvider>
    ),
    index: Form,
    'creation-standing-crop': CreationStandingCropScreen,
    'creation-avatar-crop': CreationAvatarCropScreen,
  });
});

test('a picture of the album comes back to its form through both crops', async () => {
  await pickFromAlbum('选择立绘');
  await press('确认裁剪');
  await waitFor(() => expect(screen).toHavePathname('/creation-avatar-crop'));
  await press('完成');
  await waitFor(() => expect(screen).toHavePathname('/'));
  expect(portrait.mock.calls).toEqual([
    [{ image_url: 'stored-1.jpg', avatar_url: 'stored-2.jpg' }],
  ]);
});

test('a pick begun halfway through another one is the only one that ends', async () => {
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
  expect(cover).toHaveBeenCalledTimes(1);
  expect(portrait).not.toHaveBeenCalled();
});
