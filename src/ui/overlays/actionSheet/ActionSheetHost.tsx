import { RootOrInline } from '@/ui/overlays/RootOrInline';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
import { ActionSheet } from './ActionSheet';
import { useActionSheetStore } from './useActionSheetStore';

export function ActionSheetHost() {
  return <ShownActionSheet inline={false} />;
}

export function ActionSheetInPageSheet() {
  return <ShownActionSheet inline />;
}

function ShownActionSheet({ inline }: { inline: boolean }) {
  const { drawn, isOpen } = useLeaving(
    useActionSheetStore((state) => state.config),
    OVERLAY_LEAVE_MS,
  );
  if (!drawn) return null;
  return (
    <RootOrInline inline={inline}>
      <ActionSheet config={drawn} visible={isOpen} />
    </RootOrInline>
  );
}
