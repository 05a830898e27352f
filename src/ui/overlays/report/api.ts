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
  const blocksTarget = relatedType !== ForumEntityType.WORK_COMMENT;
  await apiClient.post('/reports/create', bodyParams, {
    params,
    operationKey: `report ${relatedType} ${relatedId}`, // the same even if the reason changes
    ifLost: {
      // Most reports also block their target, so a block proves that the report has arrived.
      // Returns true if it can't prove this, for example because the target was blocked before.
      before: async (options) => !blocksTarget || isBlocked(target, options).catch(() => true),
      check: async (options, isInconclusive: boolean) => {
        if (!isInconclusive) return isBlocked(target, options);
        throw new ApiClientError('网络不稳定，还不能确定举报是否已提交。为避免重复，不会再次提交', {
          kind: 'unclear',
        });
      },
    },
  });
}
