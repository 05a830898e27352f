export type WebPageControl = {
  /** Loads the page anew, past all caches; with a path, that page of the same site. */
  reload: (path?: string) => void;
  /** Whether the site answers. A browser counts as online also in a network without internet. */
  isReachable: () => Promise<boolean>;
};
