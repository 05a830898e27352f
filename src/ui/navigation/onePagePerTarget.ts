import type { SingularOptions } from 'expo-router';

/** Folders aren't brought to the front, because all pages that are open in them would move along. */
const FOLDERS = ['(tabs)', 'mini-phone'];

/**
 * Navigation options for a page that may be open only once for the same post, work or list. If it
 * is already open, it is brought to the front, even if `tab` or `commentId` differs.
 */
export const ONE_PAGE_PER_TARGET: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (name, { tab: _, commentId: __, ...target }) =>
    FOLDERS.includes(name) ? undefined : JSON.stringify(target),
};
