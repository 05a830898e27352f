export type WebPageControl = {
  /** Loads the page anew, past all caches; with a path, that page of the same site. */
  reload: (path?: string) => void;
  isOffline: () => boolean;
  /** Calls whenever the line breaks or is back. */
  watchLine: (onChange: () => void) => () => void;
};
