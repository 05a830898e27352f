import { message as toast } from '@/ui/overlays/toast/message';

const SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES = 4;

/** Whether one more reference picture may stand at the place; tells the user when not. */
export function hasRoomForReferImage(images: readonly string[], place: number): boolean {
  if (place < images.length || images.length < SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES) return true;
  toast.error(`参考图最多 ${SKIT_MODIFY_PROMPT_MAX_REFER_IMAGES} 张`);
  return false;
}

/** Takes the place of the picture there, or comes last. */
export function putReferImage(
  images: readonly string[],
  address: string,
  place: number,
): readonly string[] {
  return place < images.length
    ? images.map((image, index) => (index === place ? address : image))
    : [...images, address];
}
