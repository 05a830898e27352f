import { useNavigation } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOpenForkCustomSettings } from '@/features/creation/fork-settings/useOpenForkCustomSettings';
import { ChatSessionDeleteConfirmKind } from '@/features/sessions/actions/chatSessionDialogs';
import { useChatSessionActions } from '@/features/sessions/actions/useChatSessionActions';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { OverlayLayer } from '@/ui/overlays/OverlayLayer';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { DARK_THEME } from '@/ui/theme/theme';
import { SkitSettingsContent, type SkitSettingsProps } from './SkitSettingsContent';

type SkitSettingsDrawerProps = SkitSettingsProps & { visible: boolean };

const WIDTH_SHARE = 0.82;
const MAX_WIDTH = 620;

/** The settings of a story, in a drawer on the right side of its page. */
export function SkitSettingsDrawer({ visible, ...props }: SkitSettingsDrawerProps) {
  const { sessionId, toUser } = props.sessionInfo;
  const { user_id: forkUserId, agent_mode } = toUser;
  // These hooks need the page's navigation, so they can't be called in the drawer's content, which
  // a portal renders outside the page.
  const navigation = useNavigation();
  const customSettings = useOpenForkCustomSettings({ forkUserId, agent_mode });
  const sessionActions = useChatSessionActions({
    sessionId,
    deleteConfirmKind: ChatSessionDeleteConfirmKind.Skit,
    peerAgentMode: agent_mode,
  });
  useRegisterOverlayCovering(OverlayCoveringId.SkitSettingsDrawer, visible, {
    onLeaveForRoute: props.onClose,
  });
  useBackKey(visible, props.onClose);
  const { rendered, isOpen } = useExitTransition(visible || null);
  if (!rendered) return null;
  return (
    <ThemeProvider theme={DARK_THEME}>
      <OverlayPortal>
        <OverlayLayer isOpen={isOpen} style={styles.layer}>
          {isOpen && (
            <>
              <Backdrop onClose={props.onClose} />
              <Panel>
                <SkitSettingsContent
                  {...props}
                  customSettings={customSettings}
                  sessionActions={sessionActions}
                  isPageFocused={() => navigation.isFocused()}
                />
              </Panel>
            </>
          )}
        </OverlayLayer>
      </OverlayPortal>
    </ThemeProvider>
  );
}

function Backdrop({ onClose }: { onClose: () => void }) {
  return (
    <PressableExt accessibilityLabel="关闭设置" onPress={onClose} style={() => styles.backdrop} />
  );
}

function Panel({ children }: { children: React.ReactNode }) {
  const { width } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View
      role="dialog"
      aria-label="设置"
      style={[styles.panel, { width: Math.min(width * WIDTH_SHARE, MAX_WIDTH) }]}
    >
      <ScrollViewExt
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[
          styles.content,
          { paddingTop: Math.max(top, 14), paddingBottom: bottom + 24 },
        ]}
      >
        {children}
      </ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { flexDirection: 'row' },
  backdrop: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.64)' },
  panel: { backgroundColor: DARK_THEME.colors.background },
  content: { gap: 14, paddingHorizontal: 16 },
});
