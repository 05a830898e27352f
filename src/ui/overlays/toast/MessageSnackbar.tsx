import { useEffect } from 'react';
import { View } from 'react-native';
import { OverlayPortal } from '../OverlayPortal';
import { useLayerCount } from '../useLayerCount';
import { useLeaving } from '../useLeaving';
import { useOpenProgress } from '../useOpenProgress';
import { MessageToastBar } from './MessageToastBar';
import { messageSnackbarStyles } from './messageSnackbarStyles';
import { getDefaultDuration } from './toastLooks';
import { useMessageStore } from './useMessageStore';

/** The one host of the toast. Whatever else is open, covering layers included, lies below it. */
export function MessageSnackbar() {
  const { drawn, isOpen, opening } = useLeaving(
    useMessageStore((state) => (state.visible ? state.messageInfo : null)),
  );
  const { layers } = useLayerCount();
  const progress = useOpenProgress(isOpen, 240);
  // It can't be closed, and the page lies below it.
  const isLoading = drawn?.type === 'loading';
  const hide = () => drawn && useMessageStore.getState().withdrawMessage(drawn);

  useEffect(() => {
    const duration = drawn && (drawn.duration ?? getDefaultDuration(drawn));
    if (duration === null || duration === -1) return;
    const timer = setTimeout(hide, duration);
    return () => clearTimeout(timer);
  }, [drawn]);

  return (
    // Mounting it anew puts it above the layer that has just opened.
    <OverlayPortal key={layers}>
      {/* Always there: a browser reads out only what comes into a region that it knows. */}
      <View
        accessibilityLiveRegion="polite"
        style={[messageSnackbarStyles.layer, (!isOpen || isLoading) && messageSnackbarStyles.inert]}
      >
        {drawn && <MessageToastBar key={opening} info={drawn} progress={progress} onHide={hide} />}
      </View>
    </OverlayPortal>
  );
}
