import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import {
  resolveUserCenterWorksAgentMode,
  type UserCenterWorksModeFilter,
} from '@/shared/works/filters';
import { apiChatGetMyCreationCounts } from './api';

/** Loads the number of works in each list, and again whenever `revision` changes. */
export function useMyCreationCounts(modeFilter: UserCenterWorksModeFilter, revision: number) {
  const agentMode = resolveUserCenterWorksAgentMode(modeFilter);
  const { data, refetch } = useQuery({
    queryKey: ['my-creation-counts', agentMode],
    queryFn: () => apiChatGetMyCreationCounts({ params: { agentMode } }),
    // Shows the old counts while new ones load, so that the chips keep their widths.
    placeholderData: keepPreviousData,
  });
  const countedRevision = useRef(revision);
  useEffect(() => {
    if (countedRevision.current !== revision) void refetch();
    countedRevision.current = revision;
  }, [revision, refetch]);
  return data;
}
