import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { InviteClaimResult, InviteProgress } from '@/shared/energy/invites';

/** Credits energy to both the user and the friend who owns the code. */
export function apiPromotionInviteClaim(
  { bodyParams }: { bodyParams: { invite_code: string } },
  options?: ApiCallOptions<InviteClaimResult>,
) {
  return apiClient.post<InviteClaimResult>('/promotion-invite/claim', bodyParams, options);
}

export function apiPromotionInviteGetMyProgress() {
  return apiClient.get<InviteProgress>('/promotion-invite/getMyProgress');
}
