import { ApiClientError } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import { isBlocked } from '@/platform/user/blocks/isBlocked';
import { ForumEntityType, type ReportReason } from '@/shared/social/moderation';

type ReportsCreateRequest = {
  params: { relatedType: ForumEntityType; relatedId: string };
  bodyParams: { reason: ReportReason; description?: string };
};

export async function apiReportsCreate({
  params,
  bodyParams,
}: ReportsCreateRequest): Promise<void> {
  const { relatedType, relatedId } = params;
  await apiClient.post('/reports/create', bodyParams, {
    params,
    wish: `report ${relatedType} ${relatedId}`, // whatever reason the next try gives
    ifLost: async (options) => {
      // What is reported is blocked, too: that is all one sees of a report.
      if (relatedType !== ForumEntityType.WORK_COMMENT) {
        return isBlocked({ blockedType: relatedType, blockedId: relatedId }, options);
      }
      throw new ApiClientError('网络不稳定，还不能确定举报是否已提交。为避免重复，不会再次提交', {
        kind: 'unclear',
      });
    },
  });
}
