import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { useLeaving } from '@/ui/overlays/useLeaving';
import { OVERLAY_LEAVE_MS } from '@/ui/overlays/useOpenProgress';
import { TextEditorPage } from './TextEditorPage';
import { styles } from './textEditorStyles';
import { useFullscreenTextEditorStore } from './useFullscreenTextEditorStore';

export function FullscreenTextEditorHost() {
  const { session, cancel } = useFullscreenTextEditorStore();
  const { drawn, isOpen, opening } = useLeaving(session, OVERLAY_LEAVE_MS);
  return (
    <FullscreenLayer key={opening} visible={isOpen} onBack={cancel} style={styles.screen}>
      {drawn && <TextEditorPage key={drawn.id} session={drawn} />}
    </FullscreenLayer>
  );
}
