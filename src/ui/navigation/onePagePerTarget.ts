import type { SingularOptions } from 'expo-router';

/**
 * What is open already comes to the front, whichever tab or comment it shows; another post, work or
 * list gets a page of its own.
 */
export const ONE_PAGE_PER_TARGET: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (_name, { tab: _, commentId: __, ...target }) => JSON.stringify(target),
};
