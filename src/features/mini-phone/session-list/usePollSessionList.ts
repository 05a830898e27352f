import { useState } from 'react';
import type { ChatSessionListPage } from '@/features/sessions/api';
import type { AgentMode } from '@/shared/chat/sessions';
import { useFocusAndForegroundEffect } from '@/ui/hooks/useFocusAndForegroundEffect';
import { useNewest } from '@/ui/hooks/useNewest';
import { useReturn } from '@/ui/hooks/useReturn';
import { createSessionListPoller } from './createSessionListPoller';

type PollSessionListOptions = {
  agentMode?: AgentMode;
  onSuccess?: (page: ChatSessionListPage) => void;
};

export function usePollSessionList({ agentMode, onSuccess }: PollSessionListOptions = {}) {
  const [loading, setLoading] = useState(true);
  const newestOnSuccess = useNewest(onSuccess);
  const [poller] = useState(() =>
    createSessionListPoller({
      agentMode,
      setLoading,
      onSuccess: (page) => newestOnSuccess.current?.(page),
    }),
  );
  useFocusAndForegroundEffect(poller.start, poller.stop);
  useReturn(poller.renew);
  return { loading, manualRefresh: poller.refresh };
}
