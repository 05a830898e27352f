import { CreationWorkbenchHeaderActions } from '@/features/creation/versions/CreationWorkbenchHeaderActions';
import { AgentMode } from '@/shared/chat/sessions';
import type { useSkitWork } from './useSkitWork';

type SkitWorkActionsProps = {
  work: ReturnType<typeof useSkitWork>;
  onDeleted: () => void;
};

/** The header actions for the user's own story. */
export function SkitWorkActions({ work, onDeleted }: SkitWorkActionsProps) {
  return (
    <CreationWorkbenchHeaderActions
      mode={AgentMode.Skit}
      targetUserId={work.skitUserId}
      disabled={work.isLocked}
      replace_on_open_new
      switchDraft={work.switchDraft}
      onDeleted={onDeleted}
    />
  );
}
