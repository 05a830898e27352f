import { keepPreviousData, useQuery } from '@tanstack/react-query';
import {
  resolveUserCenterWorksAgentMode,
  type UserCenterWorksModeFilter,
} from '@/shared/works/filters';
import { apiChatGetMyCreationCounts } from './api';

/** Loads the number of works in each list. */
export function useMyCreationCounts(modeFilter: UserCenterWorksModeFilter) {
  const agentMode = resolveUserCenterWorksAgentMode(modeFilter);
  return useQuery({
    queryKey: ['my-creation-counts', agentMode],
    queryFn: () => apiChatGetMyCreationCounts({ params: { agentMode } }),
    // Shows the old counts while new ones load, so that the chips keep their widths.
    placeholderData: keepPreviousData,
  });
}
