import { apiChatGetAgentTagList } from '@/features/works/api';
import { showFailure } from '@/platform/server/showFailure';

/** Loads the tags that works can be filtered by. */
export const TAGS_QUERY = {
  queryKey: ['agent-tags'],
  queryFn: async () => {
    try {
      return await apiChatGetAgentTagList();
    } catch (error) {
      showFailure(error, (reason) => `加载标签失败：${reason}`);
      throw error;
    }
  },
};
