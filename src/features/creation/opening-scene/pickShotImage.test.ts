import { findStoredDescription } from '@/features/creation-image/pick/findStoredDescription';
import { CreationImageCropMode } from '@/features/creation-image/types';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { MediaSceneType } from '@/shared/chat/sessions';
import { moveDescriptionsUp } from './pickShotImage';

test('keeps each description with its image when an earlier shot is removed', () => {
  const captureWork = () => captureOpening(useCharacterCreateStore);
  const picture = {
    scene_type: MediaSceneType.Background,
    cropMode: CreationImageCropMode.ImageOnly,
  };
  const at = (place?: number) => findStoredDescription({ ...picture, place }, captureWork());
  at()?.write('背景');
  at(0)?.write('雪夜');
  at(1)?.write('旧书店');
  at(3)?.write('码头');
  moveDescriptionsUp(1, 4, captureWork);
  expect([undefined, 0, 1, 2, 3].map((place) => at(place)?.read())).toEqual([
    '背景',
    '雪夜',
    '',
    '码头',
    '',
  ]);
});
