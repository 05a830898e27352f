import { message as toast } from '@/ui/overlays/toast/message';

const SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES = 4;

/** Returns whether there is room for an image at this index, and shows an error if not. */
export function checkRoomForReferImage(images: readonly string[], place: number): boolean {
  if (place < images.length || images.length < SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES) return true;
  toast.error(`参考图最多 ${SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES} 张`);
  return false;
}

/** Replaces the image at this index, or adds the new one at the end. */
export function upsertReferImage(
  images: readonly string[],
  address: string,
  place: number,
): readonly string[] {
  return place < images.length
    ? images.map((image, index) => (index === place ? address : image))
    : [...images, address];
}
