import { apiClient } from './apiClient';

/** Settings of the server that anybody may read; any of them may be missing. */
export type PublicConfig = {
  earningsWithdrawMinAmount?: number;
  earningsWithdrawFeeRatio?: number;
};

export async function apiConfigGetPublic(): Promise<PublicConfig> {
  const { data } = await apiClient.get('/config/getPublic');
  return data.data;
}
