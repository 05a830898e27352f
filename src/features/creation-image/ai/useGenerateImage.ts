import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { reloadGenerateQuota } from '@/features/creation-kit/ai/useGenerateQuota';
import { readCaller } from '@/platform/server/caller';
import { findNewEntry } from '@/platform/server/findNewEntry';
import { showFailure } from '@/platform/server/showFailure';
import { MediaCreatedFrom } from '@/shared/chat/sessions';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { apiCreationMediaGetList } from '../library/api';
import { continueAfterImageReady } from '../pick/continueAfterImageReady';
import { useCreationImagePickStore } from '../pick/useCreationImagePickStore';
import { apiCreationMediaGenerateImage, type CreationGenerateImageRequest } from './api';

/**
 * Generates an image, then opens its crop page unless the user has left this page or the image pick
 * has ended.
 */
export function useGenerateImage(pickId: number) {
  const navigation = useNavigation();
  const [generating, setGenerating] = useState(false);
  const guard = usePressGuard();

  const generate = (request: CreationGenerateImageRequest) =>
    guard(async () => {
      setGenerating(true);
      const item = await awaitImage(request);
      setGenerating(false);
      reloadGenerateQuota();
      if (!item) return;
      if (navigation.isFocused() && continueAfterImageReady(item, pickId)) {
        useCreationImagePickStore.setState({ generatedFrom: request.prompt });
        return;
      }
      message.success('图片已生成，可在资源库中找到');
    });

  return { generating, generate };
}

type Generation = { image: Promise<CreationMediaItem | null>; callerCount: number };

const runningGenerations = new Map<string, Generation>();

/**
 * Requests an image. If the user leaves the page and requests the same image again, both calls
 * share one generation, so that the user pays only once. Only the last caller receives the image.
 */
async function awaitImage(
  request: CreationGenerateImageRequest,
): Promise<CreationMediaItem | null> {
  const operationKey = JSON.stringify([readCaller(), request]);
  const generation = runningGenerations.get(operationKey) ?? {
    image: requestImage(request).finally(() => runningGenerations.delete(operationKey)),
    callerCount: 0,
  };
  runningGenerations.set(operationKey, generation);
  generation.callerCount += 1;
  const callerNumber = generation.callerCount;
  const image = await generation.image;
  return callerNumber === generation.callerCount ? image : null;
}

/** Ids of images whose response has arrived. The search for a lost image skips them. */
const answeredIds = new Set<string>();

/** Generates an image. If the response gets lost, looks for the image in the library. */
async function requestImage(
  bodyParams: CreationGenerateImageRequest,
): Promise<CreationMediaItem | null> {
  try {
    const { item } = await apiCreationMediaGenerateImage(
      { bodyParams },
      {
        patience: 'longest',
        operationKey: JSON.stringify(bodyParams), // so that even a late retry isn't charged again
        requiredField: 'item',
        ifLost: findNewEntry({
          read: async (options) => {
            const params = { scene_type: bodyParams.scene_type };
            return (await apiCreationMediaGetList({ params }, options)).items;
          },
          idOf: ({ media_id }) => media_id,
          find: (items) => {
            const item = items.find(
              ({ media_id, created_from }) =>
                created_from === MediaCreatedFrom.Ai && !answeredIds.has(media_id),
            );
            return item && { item };
          },
        }),
      },
    );
    // A response without an image counts as a failure.
    if (!item?.source_url) throw new Error();
    answeredIds.add(item.media_id);
    return item;
  } catch (error) {
    showFailure(error, '生图失败，请稍后重试');
    return null;
  }
}
