import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { DiyAppearanceKind } from '@/shared/chat/sessions';

export type DiyAppearanceUpdate = {
  kind: DiyAppearanceKind;
  /** Absent for the signed-in user. */
  target_user_id?: string;
} & ({ image_url: string } | { reset: true });

export async function apiDiyAppearanceUpdate(
  { bodyParams }: { bodyParams: DiyAppearanceUpdate },
  options?: ApiCallOptions,
): Promise<{ image_url: string }> {
  const answer = await apiClient.post<{ image_url: string } | null>(
    '/diyAppearance/update',
    bodyParams,
    options,
  );
  if (!answer) throw new Error('更新外观失败：无返回数据');
  return answer;
}
