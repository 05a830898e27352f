import type { SingularOptions } from 'expo-router';

/**
 * Navigation options for a page that may be open only once for the same post, work or list. If it
 * is already open, it is brought to the front, even if `tab` or `commentId` differs.
 */
export const ONE_PAGE_PER_TARGET: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (_name, { tab: _, commentId: __, ...target }) => JSON.stringify(target),
};
