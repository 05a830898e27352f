import { noteOpening, type OpeningSource } from '@/features/creation-kit/session/noteOpening';
import { showUnreported } from '@/platform/server/showUnreported';
import type { CreationBlueprintDraft } from '@/shared/creation/blueprint';
import { apiCreationGetDraft } from './api';

type ReloadOptions = {
  store: OpeningSource;
  targetUserId: string | null;
  onReloaded: (work: CreationBlueprintDraft, targetUserId: string) => void;
  refreshMeta?: () => unknown;
};

/** Gives what loads a work's saved draft again, after the server has put another one in its place. */
export function useCreationDraftReload({
  store,
  targetUserId,
  onReloaded,
  refreshMeta,
}: ReloadOptions) {
  return async (): Promise<void> => {
    if (!targetUserId) return;
    const isSameOpening = noteOpening(store);
    try {
      const work = await apiCreationGetDraft({ params: { targetUserId } });
      if (!isSameOpening()) return;
      onReloaded(work, targetUserId);
    } catch (error) {
      showUnreported(error, '草稿加载失败，请重试');
      return;
    }
    await refreshMeta?.();
  };
}
