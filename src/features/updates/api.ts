import { apiClient } from '@/platform/server/apiClient';
import type { VersionCheckAnswer } from '@/shared/updates/client-update';

/** The identity headers of every request tell the server what runs here. */
export function apiVersion() {
  return apiClient.get<VersionCheckAnswer>('/version');
}
