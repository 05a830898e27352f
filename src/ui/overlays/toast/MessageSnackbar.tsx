import { View } from 'react-native';
import { RootOrInline } from '@/ui/overlays/RootOrInline';
import { useLayerCount } from '@/ui/overlays/useLayerCount';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
import { MessageToastBar } from './MessageToastBar';
import { messageSnackbarStyles } from './messageSnackbarStyles';
import { useIsTopToastHost } from './useIsTopToastHost';
import { useMessageStore } from './useMessageStore';

export function MessageSnackbar() {
  return <ShownToast inline={false} />;
}

/** For layers that draw above the root: within them the toast is drawn by this host alone. */
export function MessageToastInPageSheet() {
  return <ShownToast inline />;
}

function ShownToast({ inline }: { inline: boolean }) {
  const isTopHost = useIsTopToastHost();
  const { drawn, isOpen, opening } = useLeaving(
    useMessageStore((state) => (state.visible ? state.messageInfo : null)),
    OVERLAY_LEAVE_MS,
  );
  const { layers } = useLayerCount();
  if (!isTopHost || !drawn) return null;
  return (
    // Mounting it anew puts it on top.
    <RootOrInline key={`${opening}/${layers}`} inline={inline}>
      <View style={messageSnackbarStyles.layer}>
        <MessageToastBar info={drawn} isOpen={isOpen} />
      </View>
    </RootOrInline>
  );
}
