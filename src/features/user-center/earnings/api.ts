import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { EarningsWithdrawRequest } from '@/shared/energy/earnings';

export function apiUserEarningsConvertToEnergyPack(
  { bodyParams }: { bodyParams: { amount: number } },
  options?: ApiCallOptions<unknown>,
) {
  return apiClient.post<unknown>('/user-earnings/convertToEnergyPack', bodyParams, options);
}

export function apiUserEarningsApplyWithdraw(
  { bodyParams }: { bodyParams: EarningsWithdrawRequest },
  options?: ApiCallOptions<unknown>,
) {
  return apiClient.post<unknown>('/user-earnings/applyWithdraw', bodyParams, options);
}
