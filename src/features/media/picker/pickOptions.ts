import type { LibraryMediaType } from '@/platform/device/mediaLibraryTypes';
import { CHAT_IMAGE_MAX_PER_MESSAGE } from '@/shared/chat/message-content';
import type { MediaPickerOpenOptions } from './types';

export function resolveMediaPickerMaxCount(options: MediaPickerOpenOptions | null): number {
  return options?.maxCount ?? CHAT_IMAGE_MAX_PER_MESSAGE;
}

export function resolveMediaPickerMediaTypes(
  options: MediaPickerOpenOptions | null,
): readonly LibraryMediaType[] {
  return options?.mediaTypes?.length ? options.mediaTypes : ['photo'];
}
