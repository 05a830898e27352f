import { isSameAuthorText } from '@/features/creation-kit/stores/isSameText';
import { apiClient } from '@/platform/server/apiClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import {
  type ForkCustomSettingsResponse,
  type ForkSettings,
  readForkSettings,
} from '@/shared/creation/fork-settings';
import { normalizeCard } from '@/shared/creation/normalize-draft';
import type { SkitCastSourceItem } from '@/shared/creation/types';

type ForkParams = { params: { forkUserId: string } };

/** Loads the settings of the viewer's copy of a work. */
export function apiForkCustomGetSettings({ params }: ForkParams, options?: ReadOptions) {
  return apiClient.get<ForkCustomSettingsResponse>('/forkCustom/getSettings', {
    ...options,
    params,
  });
}

export async function apiForkCustomSaveSettings({
  params,
  bodyParams,
}: ForkParams & { bodyParams: { settings: ForkSettings } }): Promise<void> {
  await apiClient.post('/forkCustom/saveSettings', bodyParams, {
    params,
    // Long time limits, so that the outcome of a save without a response is usually known before
    // the next save.
    patience: 'long',
    ifLost: async (options) => {
      const stored = await apiForkCustomGetSettings({ params }, options);
      return stored?.settings && isSameAuthorText(readForkSettings(stored), bodyParams.settings);
    },
  });
}

/** Loads the settings of the original's newest version. */
export function apiForkCustomGetBlueprintSettings({ params }: ForkParams) {
  return apiClient.get<{ settings?: ForkSettings | null } | null>(
    '/forkCustom/getBlueprintSettings',
    { params },
  );
}

/** Returns only the characters that the server finds. */
export async function apiSkitsGetCastSource(
  { bodyParams }: { bodyParams: { userIds: string[] } },
  options?: ReadOptions,
): Promise<{ items: SkitCastSourceItem[] }> {
  const found = await apiClient.post<{ items?: SkitCastSourceItem[] } | null>(
    '/skits/getCastSource',
    bodyParams,
    options,
  );
  if (!found) throw new Error('没有收到数据');
  const { items = [] } = found; // a server may omit an empty list
  return {
    items: items.map((item) => ({ ...item, card: item.card ? normalizeCard(item.card) : null })),
  };
}
