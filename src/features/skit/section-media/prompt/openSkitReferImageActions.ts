import { showCreationImagePickMenu } from '@/features/creation-image/pick/showCreationImagePickMenu';
import { CreationImageCropMode } from '@/features/creation-image/types';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { checkRoomForReferImage } from './referImages';

type ReferImageRequest = {
  images: readonly string[];
  /** The index of the image to replace, or `images.length` to add one. */
  place: number;
  characterAvatarUrl?: string | null;
  characterStandingUrl?: string | null;
  /**
   * Whether the sheet is still open, checked after the player has picked an image from the album.
   */
  isWanted: () => boolean;
  onPicked: (address: string) => void;
};

/** Lets the player choose the source of a reference image. */
export function openSkitReferImageActions({
  images,
  place,
  characterAvatarUrl,
  characterStandingUrl,
  isWanted,
  onPicked,
}: ReferImageRequest): void {
  if (!checkRoomForReferImage(images, place)) return;
  const preview: ActionSheetOption = {
    key: 'preview',
    label: '查看大图',
    icon: 'image-search-outline',
    onPress: () => openImageGallery({ imageUrls: [...images], initialIndex: place }),
  };
  const characterRow = (key: string, label: string, url?: string | null): ActionSheetOption[] => {
    const address = url?.trim();
    return address
      ? [{ key, label, icon: 'account-outline', onPress: () => onPicked(address) }]
      : [];
  };
  showCreationImagePickMenu({
    cropMode: CreationImageCropMode.ImageOnly,
    scene_type: MediaSceneType.Standing,
    isWanted,
    onPicked: ({ image_url }) => onPicked(image_url),
    leadingOptions: place < images.length ? [preview] : [],
    extraOptions: [
      ...characterRow('character-avatar', '使用角色头像', characterAvatarUrl),
      ...characterRow('character-standing', '使用角色形象照', characterStandingUrl),
    ],
  });
}
