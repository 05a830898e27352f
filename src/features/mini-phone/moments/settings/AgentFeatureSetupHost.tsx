import { StyleSheet, useWindowDimensions } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentFeatureSettings } from '@/shared/social/settings';
import { DialogFrame } from '@/ui/overlays/DialogFrame';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { useTheme } from '@/ui/theme/useTheme';
import { AgentFeatureSetupForm } from './AgentFeatureSetupForm';

type AgentFeatureSetupHostProps = {
  visible: boolean;
  onDismiss: () => void;
  settings: AgentFeatureSettings | undefined;
  onSaved: (saved: AgentFeatureSettings) => void;
};

export function AgentFeatureSetupHost({
  visible,
  onDismiss,
  settings,
  onSaved,
}: AgentFeatureSetupHostProps) {
  const { colors } = useTheme();
  const { height } = useWindowDimensions();
  const { rendered, isOpen, layerKey, contentKey } = useExitTransition(
    (visible && settings) || null,
  );
  if (!rendered) return null;
  return (
    <OverlayPortal key={layerKey}>
      <TrackReport name="朋友圈与人生线配置弹框" event={TrackEventType.Expose}>
        <DialogFrame
          isOpen={isOpen}
          onDismiss={onDismiss}
          label="朋友圈与人生线"
          style={[styles.card, { maxHeight: height * 0.82, backgroundColor: colors.surface }]}
        >
          <AgentFeatureSetupForm
            key={contentKey}
            isOpen={isOpen}
            settings={rendered}
            onDismiss={onDismiss}
            onSaved={onSaved}
          />
        </DialogFrame>
      </TrackReport>
    </OverlayPortal>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 20, borderRadius: 16, overflow: 'hidden' },
});
