import { createEventChannel } from '@/ui/hooks/eventChannel';

/** Reports changed likes to the lists of liked works. */
export const likeEvents = createEventChannel<{ userId: string; isLiked: boolean }>();
