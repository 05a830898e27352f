import { createEventChannel } from '@/ui/hooks/eventChannel';

/** Reports new like states to the list of liked works. */
export const likeEvents = createEventChannel<{ userId: string; isLiked: boolean }>();
