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
  const target = { blockedType: relatedType, blockedId: relatedId };
  const isBlocking = relatedType !== ForumEntityType.WORK_COMMENT;
  await apiClient.post('/reports/create', bodyParams, {
    params,
    operationKey: `report ${relatedType} ${relatedId}`, // a retry may give another reason
    ifLost: {
      // The only visible effect of a report is that it blocks its target. Returns true if that
      // can't be checked, because the target was blocked before or is a comment on a work.
      before: async (options) => !isBlocking || isBlocked(target, options).catch(() => true),
      check: async (options, isInconclusive: boolean) => {
        if (!isInconclusive) return isBlocked(target, options);
        throw new ApiClientError('网络不稳定，还不能确定举报是否已提交。为避免重复，不会再次提交', {
          kind: 'unclear',
        });
      },
    },
  });
}
