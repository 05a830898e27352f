import { RootOrInline } from '@/ui/overlays/RootOrInline';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
import { DialogCard } from './DialogCard';
import { useDialogStore } from './useDialogStore';

export function DialogProvider() {
  return <ShownDialog inline={false} />;
}

export function DialogInPageSheet() {
  return <ShownDialog inline />;
}

function ShownDialog({ inline }: { inline: boolean }) {
  const { drawn, isOpen, opening, showing } = useLeaving(
    useDialogStore((state) => state.options),
    OVERLAY_LEAVE_MS,
  );
  if (!drawn) return null;
  return (
    <RootOrInline inline={inline}>
      <DialogCard key={opening} options={drawn} isOpen={isOpen} contentKey={showing} />
    </RootOrInline>
  );
}
