export type WebPageControl = {
  /** Reloads the page without using a cache. With a path, opens that page of the same site. */
  reload: (path?: string) => void;
  /** Whether the site responds. Browsers report "online" even in a network without internet. */
  isReachable: () => Promise<boolean>;
};
