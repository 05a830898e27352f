import { useEffect } from 'react';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { message } from '@/ui/overlays/toast/message';

/** A story is played on its own page: here it is turned away. */
export function useRejectSkitOnCharacterChatPage({
  sessionInfo,
}: {
  sessionInfo: ChatSessionInfo | undefined;
}): { sessionReady: boolean } {
  const isSkit = sessionInfo?.sessionMode === ChatSessionMode.Skit;

  useEffect(() => {
    if (!isSkit) return;
    message.error('当前会话是剧情玩法，请从「进入剧本」打开');
    routerBackOrReplace();
  }, [isSkit]);

  return { sessionReady: sessionInfo !== undefined && !isSkit };
}
