import type { ReadOptions } from '@/platform/server/readOptions';
import { refreshCastCards } from '@/shared/creation/fork-settings';
import { getSkitBoundCharacterAgentUserIds } from '@/shared/creation/skit/cast';
import {
  SKIT_CAST_SOURCE_MAX,
  type SkitCastSourceItem,
  type SkitDraft,
} from '@/shared/creation/types';
import { apiSkitsGetCastSource } from './api';

/** Updates a cast with the current data of its characters, and marks the viewer's own ones. */
export async function refreshSkitCastForViewer(
  draft: SkitDraft,
  options?: ReadOptions,
): Promise<SkitDraft> {
  const ids = getSkitBoundCharacterAgentUserIds(draft);
  const sources: SkitCastSourceItem[] = [];
  for (let start = 0; start < ids.length; start += SKIT_CAST_SOURCE_MAX) {
    const userIds = ids.slice(start, start + SKIT_CAST_SOURCE_MAX);
    sources.push(...(await apiSkitsGetCastSource({ bodyParams: { userIds } }, options)).items);
  }
  return ids.length > 0 ? refreshCastCards(draft, sources) : draft;
}
