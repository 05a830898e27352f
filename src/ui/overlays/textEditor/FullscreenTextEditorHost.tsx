import { ThemeProvider } from 'react-native-paper';
import { DARK_THEME } from '@/ui/theme/theme';
import { useExitTransition } from '../useExitTransition';
import { TextEditorPage } from './TextEditorPage';
import { useFullscreenTextEditorStore } from './useFullscreenTextEditorStore';

export function FullscreenTextEditorHost() {
  const session = useFullscreenTextEditorStore((state) => state.session);
  const { rendered, isOpen } = useExitTransition(session);
  return (
    <ThemeProvider theme={DARK_THEME}>
      {rendered && <TextEditorPage key={rendered.id} session={rendered} isOpen={isOpen} />}
    </ThemeProvider>
  );
}
