import { useEffect } from 'react';
import { View } from 'react-native';
import { OverlayPortal } from '../OverlayPortal';
import { useExitTransition } from '../useExitTransition';
import { useLayerCount } from '../useLayerCount';
import { useOpenProgress } from '../useOpenProgress';
import { MessageToastBar } from './MessageToastBar';
import { messageSnackbarStyles } from './messageSnackbarStyles';
import { getDefaultDuration } from './toastLooks';
import { useMessageStore } from './useMessageStore';

/** The only host of toasts, above all other layers. */
export function MessageSnackbar() {
  const { rendered, isOpen, layerKey } = useExitTransition(
    useMessageStore((state) => (state.visible ? state.messageInfo : null)),
  );
  const { layers } = useLayerCount();
  const progress = useOpenProgress(isOpen, 240);
  // The user can't close a loading toast, so it lets touches through to the page.
  const isLoading = rendered?.type === 'loading';
  const hide = () => rendered && useMessageStore.getState().withdrawMessage(rendered);

  useEffect(() => {
    const duration = rendered && (rendered.duration ?? getDefaultDuration(rendered));
    if (duration === null || duration === -1) return;
    const timer = setTimeout(hide, duration);
    return () => clearTimeout(timer);
  }, [rendered]);

  return (
    // Remounting moves the toast above a layer that has just opened.
    <OverlayPortal key={layers}>
      {/* Always mounted, because browsers only announce changes in a live region that exists. */}
      <View
        accessibilityLiveRegion="polite"
        style={[messageSnackbarStyles.layer, isLoading && messageSnackbarStyles.inert]}
      >
        {rendered && (
          <MessageToastBar
            key={layerKey}
            info={rendered}
            isOpen={isOpen}
            progress={progress}
            onHide={hide}
          />
        )}
      </View>
    </OverlayPortal>
  );
}
