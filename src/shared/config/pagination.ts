/** The page size for list requests that don't specify one. */
export const PAGINATION_CONFIG = { DEFAULT_PAGE_SIZE: 20 } as const;
