/** The page size of lists that don't set their own. */
export const PAGINATION_CONFIG = { DEFAULT_PAGE_SIZE: 20 } as const;
