import { StyleSheet } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { resolveSkitCharacterDisplayName } from '@/shared/creation/skit/cast';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { DARK_THEME } from '@/ui/theme/theme';
import { CreationFormHeader } from '../form/CreationFormHeader';
import { AgentCastSnapshotView, type CastSnapshot } from './AgentCastSnapshotView';

type AgentCastSnapshotPanelProps = {
  snapshot: CastSnapshot | null;
  onClose: () => void;
};

/** Shows the card of one cast member in a layer above the current page. */
export function AgentCastSnapshotPanel({ snapshot, onClose }: AgentCastSnapshotPanelProps) {
  const { rendered } = useExitTransition(snapshot);
  useCloseWithPage(onClose);
  return (
    <FullscreenLayer visible={snapshot !== null} onBack={onClose} style={styles.page}>
      {rendered && (
        <ThemeProvider theme={DARK_THEME}>
          <CreationFormHeader
            title={resolveSkitCharacterDisplayName({
              id: rendered.characterId,
              card: rendered.card,
            })}
            onBackPress={onClose}
          />
          <AgentCastSnapshotView {...rendered} />
        </ThemeProvider>
      )}
    </FullscreenLayer>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: DARK_THEME.colors.background } });
