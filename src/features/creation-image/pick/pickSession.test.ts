import { waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { chooseFromSystem } from '@/platform/device/imagePicker';
import { handleSignedInUser, runUserScopedResets } from '@/platform/session/userScopedStores';
import { MediaSceneType } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useActionSheetStore } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { CreationImageCropMode } from '../types';
import { continueAfterImageReady } from './continueAfterImageReady';
import { showCreationImagePickMenu } from './showCreationImagePickMenu';
import { startCreationImagePick } from './startCreationImagePick';
import { useCreationImagePickStore } from './useCreationImagePickStore';

jest.mock('expo-router', () => ({ router: { navigate: jest.fn() } }));
jest.mock('@/platform/device/imagePicker');

const PICTURE = { image_url: 'a.jpg', avatar_url: 'b.jpg' };
const session = () => useCreationImagePickStore.getState();
const expectToast = (text: string) =>
  waitFor(() => expect(useMessageStore.getState().messageInfo?.message).toBe(text));
const request = (changes = {}) => ({
  cropMode: CreationImageCropMode.Full,
  scene_type: MediaSceneType.Standing,
  onPicked: jest.fn(),
  ...changes,
});

let isPageOpen = true;

beforeEach(() => {
  jest.clearAllMocks();
  isPageOpen = true;
});

test('delivers an image only once, and only to the pick for which it was made', async () => {
  const first = request();
  const second = request({ cropMode: CreationImageCropMode.ImageOnly, successMessage: '已更换' });
  const firstId = startCreationImagePick(first);
  const secondId = startCreationImagePick(second);

  expect(continueAfterImageReady({ source_url: 'late.jpg' }, firstId)).toBe(false);
  expect(session().publishResult(PICTURE, firstId)).toBeNull();
  expect(session().working).toBeNull();
  expect(router.navigate).not.toHaveBeenCalled();

  expect(continueAfterImageReady({ source_url: 'a.jpg' }, secondId)).toBe(true);
  expect(router.navigate).toHaveBeenCalledWith('/creation-standing-crop');
  expect(session().imageOnlyDismissCount).toBe(2);
  expect(session().publishResult(PICTURE, secondId)).toBe(CreationImageCropMode.ImageOnly);
  await expectToast('已更换');
  expect(session()).toMatchObject({ working: null, onPicked: null, imageOnlyDismissCount: 1 });
  expect(session().publishResult(PICTURE, secondId)).toBeNull();
  expect(first.onPicked).not.toHaveBeenCalled();
  expect(second.onPicked).toHaveBeenCalledTimes(1);
});

test('keeps a description with its work until an image generated from it is used', () => {
  const open = (targetUserId: string) =>
    useCharacterCreateStore
      .getState()
      .openForEdit({ draft: CHARACTER_DRAFT_DEFAULT, targetUserId });
  const captureWork = () => captureOpening(useCharacterCreateStore);
  const startPick = (changes = {}) => startCreationImagePick(request({ captureWork, ...changes }));
  const readDescription = (changes?: object) => {
    startPick(changes);
    return session().description?.read();
  };
  open('1');
  startPick();
  session().description?.write('银发 ');
  expect(readDescription({ cropMode: CreationImageCropMode.ImageOnly })).toBe('');
  open('2');
  expect(readDescription()).toBe('');
  open('1');
  session().publishResult(PICTURE, startPick()); // an album image doesn't use the description
  expect(readDescription()).toBe('银发 ');
  const pickId = startPick();
  useCreationImagePickStore.setState({ generatedFrom: '银发' });
  session().publishResult(PICTURE, pickId);
  expect(readDescription()).toBe('');
});

test('ends a pick even if its caller fails', async () => {
  jest.spyOn(console, 'error').mockReturnValueOnce();
  const fail = () => {
    throw new Error('草稿已关闭');
  };
  const pickId = startCreationImagePick(request({ onPicked: fail, successMessage: '已更换' }));
  expect(session().publishResult(PICTURE, pickId)).toBe(CreationImageCropMode.Full);
  await expectToast('草稿已关闭');
});

test('keeps a pick when the session expires, and ends it when another user signs in', () => {
  handleSignedInUser('1');
  const { onPicked, ...rest } = request();
  const pickId = startCreationImagePick({ onPicked, ...rest });
  runUserScopedResets();
  handleSignedInUser('1');
  expect(session().onPicked).not.toBeNull();
  handleSignedInUser('2');
  expect(session().publishResult(PICTURE, pickId)).toBeNull();
  expect(onPicked).not.toHaveBeenCalled();
});

test.each([
  ['the page is still there', () => {}, true],
  ['another pick has started', () => void startCreationImagePick(request()), false],
  ['the page was left', () => (isPageOpen = false), false],
])('opens the crop page only if the image is still wanted: %s', async (_, interrupt, opens) => {
  const album = new PromiseDefer<Awaited<ReturnType<typeof chooseFromSystem>>>();
  jest.mocked(chooseFromSystem).mockReturnValueOnce(album.promise);
  showCreationImagePickMenu(request({ isWanted: () => isPageOpen }));
  const rows = useActionSheetStore.getState().config?.options;
  const picking = rows?.find(({ key }) => key === 'album')?.onPress?.();
  interrupt();
  album.resolve([{ uri: 'file:///a.jpg', width: 1, height: 1 }]);
  await picking;
  expect(session().working?.crop_source_uri).toBe(opens ? 'file:///a.jpg' : undefined);
  expect(router.navigate).toHaveBeenCalledTimes(opens ? 1 : 0);
});
