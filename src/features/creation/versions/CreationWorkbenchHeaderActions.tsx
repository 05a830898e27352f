import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AgentMode } from '@/shared/chat/sessions';
import type { SwitchDraft } from '../publish/useDraftSwitch';
import { CreationWorkbenchMoreMenu } from '../work-menu/CreationWorkbenchMoreMenu';
import { CreationVersionMenu } from './CreationVersionMenu';

type CreationWorkbenchHeaderActionsProps = {
  mode: AgentMode;
  /** Empty for a work that was never saved. */
  targetUserId?: string | null;
  /** True while the editor saves, publishes or switches to another draft. */
  disabled?: boolean;
  /** Whether the editor of a new work replaces this page. */
  replace_on_open_new?: boolean;
  switchDraft: SwitchDraft;
  onDeleted?: (targetUserId: string) => void;
};

/** The version menu and the "more" menu in the editor of the user's own works. */
export const CreationWorkbenchHeaderActions = memo(function CreationWorkbenchHeaderActions({
  mode,
  targetUserId,
  disabled = false,
  switchDraft,
  ...menu
}: CreationWorkbenchHeaderActionsProps) {
  return (
    <View style={styles.row}>
      {targetUserId ? (
        <CreationVersionMenu
          targetUserId={targetUserId}
          disabled={disabled}
          switchDraft={switchDraft}
        />
      ) : null}
      <CreationWorkbenchMoreMenu
        {...menu}
        mode={mode}
        targetUserId={targetUserId || undefined}
        disabled={disabled}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4 },
});
