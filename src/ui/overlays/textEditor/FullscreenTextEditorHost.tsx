import { ThemeProvider } from 'react-native-paper';
import { DARK_THEME } from '@/ui/theme/theme';
import { FullscreenLayer } from '../FullscreenLayer';
import { useLeaving } from '../useLeaving';
import { OVERLAY_LEAVE_MS } from '../useOpenProgress';
import { TextEditorPage } from './TextEditorPage';
import { styles } from './textEditorStyles';
import { useFullscreenTextEditorStore } from './useFullscreenTextEditorStore';

export function FullscreenTextEditorHost() {
  const { session, cancel } = useFullscreenTextEditorStore();
  const { drawn, isOpen, opening } = useLeaving(session, OVERLAY_LEAVE_MS);
  return (
    <ThemeProvider theme={DARK_THEME}>
      <FullscreenLayer key={opening} visible={isOpen} onBack={cancel} style={styles.screen}>
        {drawn && <TextEditorPage key={drawn.id} session={drawn} isOpen={isOpen} />}
      </FullscreenLayer>
    </ThemeProvider>
  );
}
