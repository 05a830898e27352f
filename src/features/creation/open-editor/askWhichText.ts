import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import type { CommonDraftActions } from '@/features/creation-kit/stores/createDraftShelf';
import { ColorTone } from '@/shared/color-tone';
import { dialog } from '@/ui/overlays/dialog/dialog';

type WorkSource = {
  getState: () => { opening: number } & Pick<CommonDraftActions, 'discardUnsaved'>;
};

/**
 * Lets the author choose between the unsaved text of this device and the text saved elsewhere.
 * Resolves to true for the text of this device. If the dialog closes without an answer, both texts
 * are kept, and the result is false.
 * `willSend`: the text of this device is sent as soon as it is chosen, so the other text can't be
 * restored.
 */
export function askWhichText(store: WorkSource, { willSend = false } = {}): Promise<boolean> {
  const isSameOpening = captureOpening(store);
  return new Promise((resolve) => {
    dialog.confirm({
      theme: ColorTone.Dark,
      title: '作品在别处更新过',
      content: willSend
        ? '这台设备上还有未保存的内容。用这里的，别处保存的那一份就找不回来了。'
        : '这台设备上还有未保存的内容。先用哪一份？另一份在下次保存前都可以换回来。',
      confirmText: '用这里的',
      cancelText: '用别处保存的',
      buttonOrder: 'confirm-left',
      dismissable: false,
      dismissBeforeConfirm: true,
      onConfirm: () => resolve(true),
      onCancel: (isAnswer) => {
        if (isAnswer && isSameOpening()) store.getState().discardUnsaved();
        resolve(false);
      },
    });
  });
}
