import { useEffect } from 'react';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import type { ChatSessionMode } from '@/shared/chat/sessions';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';

/**
 * Leaves the page and shows `reason` if the session has the rejected mode. Chats and stories have
 * separate pages.
 */
export function useRejectSessionMode({
  sessionInfo,
  rejectedMode,
  reason,
}: {
  sessionInfo: ChatSessionInfo | undefined;
  rejectedMode: ChatSessionMode;
  reason: string;
}): { sessionReady: boolean } {
  const isRejected = sessionInfo?.sessionMode === rejectedMode;

  useEffect(() => {
    if (!isRejected) return;
    message.error(reason);
    routerBackOrReplace();
  }, [isRejected]);

  return { sessionReady: sessionInfo !== undefined && !isRejected };
}
