import { createEventChannel } from '@/ui/hooks/eventChannel';

/** Reports to the list of the user's own works that one was created, saved or published. */
export const workWriteEvents = createEventChannel<void>();
