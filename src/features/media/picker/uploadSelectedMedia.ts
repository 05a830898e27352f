import type { MediaLibraryAsset } from '@/platform/device/mediaLibraryTypes';
import type { UploadedMediaItem, UploadFilePart } from './types';
import { isMediaPickerUrlRow, type MediaPickerUrlRow } from './urlRows';

export type MediaPickerSendItem = MediaLibraryAsset | MediaPickerUrlRow;

type UploadSelectedMediaOptions = {
  selectedIds: readonly string[];
  items: readonly MediaPickerSendItem[];
  toUploadBody: (asset: MediaLibraryAsset) => Promise<UploadFilePart>;
  /** Returns one stored file for each given file, in the same order. */
  runUpload: (request: { files: UploadFilePart[] }) => Promise<UploadedMediaItem[]>;
  runExternalUpload: (row: MediaPickerUrlRow) => Promise<UploadedMediaItem>;
};

/** Uploads the selected files, then the links. Returns the results in order of selection. */
export async function uploadSelectedMedia({
  selectedIds,
  items,
  toUploadBody,
  runUpload,
  runExternalUpload,
}: UploadSelectedMediaOptions): Promise<UploadedMediaItem[]> {
  const selected = pickSelectedItemsById(selectedIds, items);
  const files: UploadFilePart[] = [];
  for (const item of selected) {
    // One at a time, because decoding several large photos at once can exhaust a phone's memory.
    if (!isMediaPickerUrlRow(item)) files.push(await toUploadBody(item));
  }
  const stored = files.length > 0 ? await runUpload({ files }) : [];
  const storedIterator = stored.values();
  return Promise.all(
    selected.map((item) => {
      if (isMediaPickerUrlRow(item)) return runExternalUpload(item);
      const { value } = storedIterator.next();
      if (!value) throw new Error('上传失败');
      return value;
    }),
  );
}

function pickSelectedItemsById(
  selectedIds: readonly string[],
  items: readonly MediaPickerSendItem[],
): MediaPickerSendItem[] {
  return selectedIds.map((selectedId) => {
    const item = items.find(({ id }) => id === selectedId);
    if (!item) throw new Error('存在已选资源不在当前列表中');
    return item;
  });
}
