import { ActionSheetInPageSheet } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { DialogInPageSheet } from '@/ui/overlays/dialog/DialogProvider';
import { MessageToastInPageSheet } from '@/ui/overlays/toast/MessageSnackbar';

/** What a covering layer places last within its own portal host. */
export function OverlayInlineHosts() {
  return (
    <>
      <MessageToastInPageSheet />
      <ActionSheetInPageSheet />
      <DialogInPageSheet />
    </>
  );
}
