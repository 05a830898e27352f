import { ThemeProvider } from 'react-native-paper';
import { DARK_THEME } from '@/ui/theme/theme';
import { useLeaving } from '../useLeaving';
import { TextEditorPage } from './TextEditorPage';
import { useFullscreenTextEditorStore } from './useFullscreenTextEditorStore';

export function FullscreenTextEditorHost() {
  const session = useFullscreenTextEditorStore((state) => state.session);
  const { drawn, isOpen } = useLeaving(session);
  return (
    <ThemeProvider theme={DARK_THEME}>
      {drawn && <TextEditorPage key={drawn.id} session={drawn} isOpen={isOpen} />}
    </ThemeProvider>
  );
}
