import { ThemeProvider } from 'react-native-paper';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { CURRENT_THEME, DARK_THEME, deepMergeTheme } from '@/ui/theme/theme';
import { useMediaPickerStore } from '../useMediaPickerStore';
import { MediaPickerScreen } from './MediaPickerScreen';

/** Always dark, regardless of the app's theme, with the app's accent colour. */
const PICKER_THEME = deepMergeTheme(DARK_THEME, {
  colors: { primary: CURRENT_THEME.colors.primary },
});

export function MediaPickerHost() {
  const visible = useMediaPickerStore((state) => state.visible);
  const pickId = useMediaPickerStore((state) => state.pickId);
  const { close } = useMediaPickerStore.getState();
  // Closes when another page opens, because the media were meant for the previous page.
  useRegisterOverlayCovering(OverlayCoveringId.MediaPicker, visible, { onLeaveForRoute: close });
  return (
    <ThemeProvider theme={PICKER_THEME}>
      <FullscreenLayer
        visible={visible}
        onBack={close}
        style={{ backgroundColor: PICKER_THEME.colors.background }}
      >
        <MediaPickerScreen key={pickId} />
      </FullscreenLayer>
    </ThemeProvider>
  );
}
