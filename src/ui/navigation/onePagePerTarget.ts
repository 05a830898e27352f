import type { SingularOptions } from 'expo-router';

/**
 * Navigation options that bring a page to the front if it is already open, even with another tab or
 * comment. Another post, work or list opens its own page.
 */
export const ONE_PAGE_PER_TARGET: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (_name, { tab: _, commentId: __, ...target }) => JSON.stringify(target),
};
