import { ActionSheetInPageSheet } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { DialogInPageSheet } from '@/ui/overlays/dialog/DialogProvider';

/** What a covering layer places last within its own portal host. The toast lies above it anyway. */
export function OverlayInlineHosts() {
  return (
    <>
      <ActionSheetInPageSheet />
      <DialogInPageSheet />
    </>
  );
}
