import { readCaller } from '@/platform/server/caller';
import { showFailure } from '@/platform/server/showFailure';
import { apiUsersUploadChatMediaByExternalUrl } from './api';
import { buildMediaUploadBody } from './buildMediaUploadBody';
import { runMediaPickerUploadForScene } from './runMediaPickerUploadForScene';
import { uploadSelectedMedia } from './uploadSelectedMedia';
import type { MediaPickerUrlRow } from './urlRows';
import {
  settleMediaPickDismiss,
  settleMediaPickSuccess,
  useMediaPickerStore,
} from './useMediaPickerStore';

/**
 * Uploads the selected files and links, then closes the picker, even if the upload fails. If the
 * picker was reopened in the meantime, it stays open.
 */
export async function sendMediaPick(
  urlRows: readonly MediaPickerUrlRow[],
  selectedIds = useMediaPickerStore.getState().selectedIds,
): Promise<void> {
  const { pickId, openPickOptions, assets, uploading, setUploading } =
    useMediaPickerStore.getState();
  if (!openPickOptions || uploading || selectedIds.length === 0) return;
  const { scene, aspectRatio, withUnderstand } = openPickOptions;
  const caller = readCaller();
  setUploading(pickId, 'files');
  try {
    const imageItems = await uploadSelectedMedia({
      selectedIds,
      items: [...assets, ...urlRows],
      toUploadBody: (asset) => buildMediaUploadBody(asset, aspectRatio),
      runUpload: ({ files }) => runMediaPickerUploadForScene(scene, { files, caller }),
      runExternalUpload: async ({ url, mediaType }) => {
        setUploading(pickId, 'links');
        const item = await apiUsersUploadChatMediaByExternalUrl({
          bodyParams: {
            external_url: url,
            media_type: mediaType,
            ...(withUnderstand && { with_understand: true }),
          },
          caller,
        });
        if (!item?.media_url) throw new Error('网络媒体转存失败');
        return item;
      },
    });
    settleMediaPickSuccess(pickId, imageItems);
  } catch (error) {
    settleMediaPickDismiss(pickId);
    showFailure(error, '上传失败，请稍后重试');
  }
}
