import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { reloadGenerateQuota } from '@/features/creation-kit/ai/useGenerateQuota';
import { showUnreported } from '@/platform/server/showUnreported';
import { writeOnce } from '@/platform/server/writeOnce';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { apiCreationMediaGetList } from '../library/api';
import { continueAfterImageReady } from '../pick/continueAfterImageReady';
import { apiCreationMediaGenerateImage, type CreationGenerateImageRequest } from './api';

/** Generates a picture and takes it on to its crop, if the user is still waiting here for it. */
export function useGenerateImage(pickId: number) {
  const navigation = useNavigation();
  const [generating, setGenerating] = useState(false);
  const guard = usePressGuard();

  const generate = (request: CreationGenerateImageRequest) =>
    guard(async () => {
      message.destroy(); // of an earlier try
      setGenerating(true);
      const item = await requestImage(request);
      setGenerating(false);
      reloadGenerateQuota();
      if (!item) return;
      if (navigation.isFocused() && continueAfterImageReady(item, pickId)) return;
      message.success('图片已生成，可在资源库中找到');
    });

  return { generating, generate };
}

/** Somebody may have left one picture to be drawn and wait for another: a lost one is none of these. */
const answeredIds = new Set<string>();

/** A picture takes long to draw, and it is paid for: one whose answer got lost is in the library. */
async function requestImage(
  bodyParams: CreationGenerateImageRequest,
): Promise<CreationMediaItem | null> {
  try {
    const { item } = await writeOnce({
      key: `image ${JSON.stringify(bodyParams)}`,
      write: (options) => apiCreationMediaGenerateImage({ bodyParams }, options),
      readEntries: async (options) => {
        const params = { scene_type: bodyParams.scene_type };
        return (await apiCreationMediaGetList({ params }, options)).items;
      },
      idOf: ({ media_id }) => media_id,
      find: (items) => {
        const item = items.find(({ media_id }) => !answeredIds.has(media_id));
        return item ? { item } : null;
      },
    });
    // An answer without its picture leaves nothing to go on with, whatever it says.
    if (!item?.source_url) throw new Error();
    answeredIds.add(item.media_id);
    return item;
  } catch (error) {
    showUnreported(error, '生图失败，请稍后重试');
    return null;
  }
}
