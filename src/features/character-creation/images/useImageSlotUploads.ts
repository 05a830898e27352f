import { useCallback, useRef, useState } from 'react';
import { useCaptureWork } from '@/features/creation-kit/session/CaptureWorkProvider';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { type AspectRatio, MediaPickerScene } from '@/features/media/picker/types';
import { showFailure } from '@/platform/server/showFailure';
import { nextTick } from '@/shared/util/timing';
import { message } from '@/ui/overlays/toast/message';

type SlotUpload = {
  slotId: string;
  /** The field's name in messages. */
  label: string;
  aspectRatio?: AspectRatio;
  onPicked: (url: string) => void;
};

/** Tracks which image slots of a section are uploading. Each slot runs one upload at a time. */
export function useImageSlotUploads() {
  const captureWork = useCaptureWork();
  const uploadingIds = useRef(new Set<string>());
  const [uploadingSlotIds, setUploadingSlotIds] = useState<readonly string[]>([]);
  const showUploads = () => setUploadingSlotIds([...uploadingIds.current]);

  const upload = useCallback(
    async ({ slotId, label, aspectRatio, onPicked }: SlotUpload) => {
      if (uploadingIds.current.has(slotId)) return;
      uploadingIds.current.add(slotId);
      showUploads();
      const isSameWork = captureWork();
      try {
        await nextTick(); // lets the slot show its spinner before the picker opens
        const picked = await openMediaPicker({
          scene: MediaPickerScene.CreationCharacter,
          selectionMode: 'single',
          aspectRatio,
        });
        const url = picked?.imageItems[0]?.media_url;
        if (!url || !isSameWork()) return;
        onPicked(url);
        message.success(`${label}已更新`);
      } catch (error) {
        if (isSameWork()) showFailure(error, (reason) => `${label}上传失败：${reason}`);
      } finally {
        uploadingIds.current.delete(slotId);
        showUploads();
      }
    },
    [captureWork],
  );

  return { uploadingSlotIds, upload };
}

export type ImageSlotUploads = ReturnType<typeof useImageSlotUploads>;
