/** For lists whose request names no page size. */
export const PAGINATION_CONFIG = { DEFAULT_PAGE_SIZE: 20 } as const;
