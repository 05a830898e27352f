import { findStoredDescription } from '@/features/creation-image/pick/findStoredDescription';
import { showCreationImagePickMenu } from '@/features/creation-image/pick/showCreationImagePickMenu';
import {
  CreationImageCropMode,
  type CreationImagePickRequest,
} from '@/features/creation-image/types';
import type { CaptureWork } from '@/features/creation-kit/session/captureOpening';
import { ContentItemType } from '@/shared/chat/message-content';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { PrologueShotItem } from './prologueShots';

type ShotImagePick = Pick<CreationImagePickRequest, 'ai_source_draft' | 'captureWork' | 'place'> & {
  getShot: () => PrologueShotItem;
  /** Whether the user is still on the page. */
  isWanted: () => boolean;
  onPicked: (address: string) => void;
};

const SHOT_IMAGE = {
  cropMode: CreationImageCropMode.ImageOnly,
  scene_type: MediaSceneType.Background,
};

const addressOf = (shot: PrologueShotItem) =>
  shot.type === ContentItemType.Image ? shot.value : null;

export function pickShotImage({ getShot, onPicked, ...request }: ShotImagePick): void {
  const replacedUrl = addressOf(getShot());
  showCreationImagePickMenu({
    ...request,
    ...SHOT_IMAGE,
    successMessage: '已添加图片',
    current_image_url: replacedUrl,
    onPicked: ({ image_url }) => {
      // By now, another shot may be in this position, for example because the opening was generated
      // again.
      if (addressOf(getShot()) !== replacedUrl) throw new Error('镜头已更改，请重新选择图片');
      onPicked(image_url);
    },
  });
}

/**
 * Call this when a shot is removed. Moves the image descriptions of the following shots up by one
 * position.
 */
export function moveDescriptionsUp(
  removedIndex: number,
  shotCount: number,
  captureWork: CaptureWork,
): void {
  const work = captureWork();
  const at = (place: number) => findStoredDescription({ ...SHOT_IMAGE, place }, work);
  for (let place = removedIndex; place < shotCount; place += 1) {
    at(place)?.write(at(place + 1)?.read() ?? '');
  }
}
