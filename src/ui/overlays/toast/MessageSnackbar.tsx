import { useEffect } from 'react';
import { View } from 'react-native';
import { OverlayPortal } from '../OverlayPortal';
import { useLayerCount } from '../useLayerCount';
import { useLeaving } from '../useLeaving';
import { useOpenProgress } from '../useOpenProgress';
import { MessageToastBar } from './MessageToastBar';
import { messageSnackbarStyles } from './messageSnackbarStyles';
import { getDefaultDuration } from './toastLooks';
import { type ToastMessageInfo, useMessageStore } from './useMessageStore';

/** The one host of the toast. Whatever else is open, covering layers included, lies below it. */
export function MessageSnackbar() {
  const { drawn, isOpen, opening } = useLeaving(
    useMessageStore((state) => (state.visible ? state.messageInfo : null)),
  );
  return drawn && <ShownToast key={opening} info={drawn} isOpen={isOpen} />;
}

function ShownToast({ info, isOpen }: { info: ToastMessageInfo; isOpen: boolean }) {
  const { layers } = useLayerCount();
  const progress = useOpenProgress(isOpen, 240);
  // It can't be closed, and the way back lies below it.
  const isLoading = info.type === 'loading';
  const hide = () => useMessageStore.getState().withdrawMessage(info);

  useEffect(() => {
    const duration = info.duration ?? getDefaultDuration(info);
    if (duration === -1) return;
    const timer = setTimeout(hide, duration);
    return () => clearTimeout(timer);
  }, [info]);

  return (
    // Mounting it anew puts it above the layer that has just opened.
    <OverlayPortal key={layers}>
      <View
        style={[messageSnackbarStyles.layer, (!isOpen || isLoading) && messageSnackbarStyles.inert]}
      >
        <MessageToastBar info={info} progress={progress} onHide={hide} />
      </View>
    </OverlayPortal>
  );
}
