import { apiClient } from './apiClient';

/** The server's public settings. Any of them may be missing. */
export type PublicConfig = {
  earningsWithdrawMinAmount?: number;
  earningsWithdrawFeeRatio?: number;
};

export function apiConfigGetPublic() {
  return apiClient.get<PublicConfig>('/config/getPublic');
}
