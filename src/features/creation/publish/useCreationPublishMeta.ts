import { useCallback, useEffect, useState } from 'react';
import { showUnreported } from '@/platform/server/showUnreported';
import { type CreationPublishMeta, pickCreationPublishMeta } from '@/shared/creation/blueprint';
import { createTickets } from '@/shared/util/timing';
import { useNewest } from '@/ui/controls/useNewest';
import { apiCreationGetDraft } from './api';

type MetaOfWork = { targetUserId: string; meta: CreationPublishMeta };

/** How the versions of a work stand. A failed request leaves what was known. */
export function useCreationPublishMeta(targetUserId: string | null) {
  const [known, setKnown] = useState<MetaOfWork | null>(null);
  const [takeTicket] = useState(createTickets);
  const newestId = useNewest(targetUserId);

  const refresh = useCallback(async (): Promise<CreationPublishMeta | null> => {
    const isNewest = takeTicket();
    const { current: id } = newestId;
    if (!id) return null;
    try {
      const meta = pickCreationPublishMeta(
        await apiCreationGetDraft({ params: { targetUserId: id } }),
      );
      if (isNewest()) setKnown({ targetUserId: id, meta });
      return meta;
    } catch (error) {
      showUnreported(error, '加载失败');
      return null;
    }
  }, [newestId, takeTicket]);

  useEffect(() => {
    if (targetUserId) void refresh();
  }, [targetUserId, refresh]);

  return { meta: known && known.targetUserId === targetUserId ? known.meta : null, refresh };
}
