import { apiClient } from '@/platform/server/apiClient';
import type { ClientUpdateStatus } from '@/shared/updates/client-update';

export type VersionCheckAnswer = {
  /** Null when the server knows no updates for this platform. */
  update: ClientUpdateStatus | null;
  checkIntervalMs: number;
};

/** The identity headers of every request tell the server what runs here. */
export function apiVersion() {
  return apiClient.get<VersionCheckAnswer>('/version');
}
