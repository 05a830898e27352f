import { CreationWorkbenchHeaderActions } from '@/features/creation/versions/CreationWorkbenchHeaderActions';
import { AgentMode } from '@/shared/chat/sessions';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import type { useSkitWork } from './useSkitWork';

/** The header actions for the user's own story. */
export function SkitWorkActions({ work }: { work: ReturnType<typeof useSkitWork> }) {
  return (
    <CreationWorkbenchHeaderActions
      mode={AgentMode.Skit}
      targetUserId={work.skitUserId}
      disabled={work.isLocked}
      replace_on_open_new
      switchDraft={work.switchDraft}
      onDeleted={() => routerBackOrReplace()}
    />
  );
}
