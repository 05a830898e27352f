import type { SingularOptions } from 'expo-router';

/** What is open already comes to the front; another post, work or list gets a page of its own. */
export const ONE_PAGE_PER_TARGET: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (_name, params) => JSON.stringify(params),
};
