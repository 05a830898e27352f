import { apiClient } from '@/platform/server/apiClient';
import type { DiyAppearanceKind } from '@/shared/chat/sessions';

export type DiyAppearanceUpdate = {
  kind: DiyAppearanceKind;
  /** Absent for the signed-in user. */
  target_user_id?: string;
} & ({ image_url: string } | { reset: true });

export async function apiDiyAppearanceUpdate({
  bodyParams,
}: {
  bodyParams: DiyAppearanceUpdate;
}): Promise<{ image_url: string }> {
  const response = await apiClient.post<{ image_url: string } | null>(
    '/diyAppearance/update',
    bodyParams,
    {
      ifLost: 'sendAgain',
      operationKey: `appearance ${bodyParams.kind} ${bodyParams.target_user_id}`,
    },
  );
  if (!response) throw new Error('更新外观失败：无返回数据');
  return response;
}
