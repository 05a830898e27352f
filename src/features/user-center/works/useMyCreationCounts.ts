import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import {
  resolveUserCenterWorksAgentMode,
  type UserCenterWorksModeFilter,
} from '@/shared/works/filters';
import { apiChatGetMyCreationCounts } from './api';

/** How many works of the kind each list holds; a new revision has them counted again. */
export function useMyCreationCounts(modeFilter: UserCenterWorksModeFilter, revision: number) {
  const agentMode = resolveUserCenterWorksAgentMode(modeFilter);
  const { data, refetch } = useQuery({
    queryKey: ['my-creation-counts', agentMode],
    queryFn: () => apiChatGetMyCreationCounts({ params: { agentMode } }),
    // The chips keep their widths while another kind is counted.
    placeholderData: keepPreviousData,
  });
  const countedRevision = useRef(revision);
  useEffect(() => {
    if (countedRevision.current !== revision) void refetch();
    countedRevision.current = revision;
  }, [revision, refetch]);
  return data;
}
