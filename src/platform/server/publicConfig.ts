import { apiClient } from './apiClient';

/** Settings of the server that anybody may read; any of them may be missing. */
export type PublicConfig = {
  earningsWithdrawMinAmount?: number;
  earningsWithdrawFeeRatio?: number;
};

export function apiConfigGetPublic() {
  return apiClient.get<PublicConfig>('/config/getPublic');
}
