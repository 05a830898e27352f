import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker';
import { showUnreported } from '@/platform/server/showUnreported';
import { CHAT_IMAGE_MAX_PER_MESSAGE } from '@/shared/chat/message-content';
import { message, withLoading } from '@/ui/overlays/toast/message';
import type { MediaPickerOpenOptions, MediaPickResult } from './types';
import { uploadPickedAssets } from './uploadPickedAssets';

export const IMAGE_JPEG_QUALITY = 0.85;

/** Lets the user choose pictures and stores them; null when none came of it. */
export async function openMediaPicker(
  options: MediaPickerOpenOptions,
): Promise<MediaPickResult | null> {
  const maxCount = resolveMediaPickerMaxCount(options);
  const chosen = await chooseAssets(options, maxCount);
  if (chosen.length === 0) return null;
  try {
    const imageItems = await withLoading('图片上传中…', () =>
      uploadPickedAssets(options.scene, chosen.slice(0, maxCount)),
    );
    // Not every system keeps to the limit. Said earlier, it would give way to the upload's toast.
    if (chosen.length > maxCount) message.error(`最多选择 ${maxCount} 个媒体`);
    return { imageItems };
  } catch (error) {
    showUnreported(error, '上传失败，请稍后重试');
    return null;
  }
}

async function chooseAssets(
  { aspectRatio }: MediaPickerOpenOptions,
  maxCount: number,
): Promise<ImagePickerAsset[]> {
  try {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality: IMAGE_JPEG_QUALITY,
      allowsMultipleSelection: maxCount > 1,
      selectionLimit: maxCount,
      orderedSelection: true,
      allowsEditing: maxCount === 1 && aspectRatio !== undefined,
      aspect: aspectRatio,
    });
    return assets ?? [];
  } catch (error) {
    console.warn('[openMediaPicker]', error);
    message.error('加载相册失败，请重试');
    return [];
  }
}

function resolveMediaPickerMaxCount({ selectionMode, maxCount }: MediaPickerOpenOptions): number {
  return selectionMode === 'single' ? 1 : (maxCount ?? CHAT_IMAGE_MAX_PER_MESSAGE);
}
