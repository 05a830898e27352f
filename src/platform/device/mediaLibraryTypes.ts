export type LibraryMediaType = 'photo' | 'video';

export type MediaLibraryAsset = {
  id: string;
  uri: string;
  filename: string;
  mediaType: LibraryMediaType;
};

export type LibraryAlbum = { id: string; title: string; assetCount: number };

export type LibraryPermission = {
  granted: boolean;
  canAskAgain: boolean;
  /** With "limited", the app sees only the files that the user has selected. */
  accessPrivileges?: 'all' | 'limited' | 'none';
};

export type LibraryQuery = {
  mediaTypes: readonly LibraryMediaType[];
  first: number;
  /** The `endCursor` of the previous page. */
  after?: string;
  /** Defaults to the whole library. */
  albumId?: string;
};

/** One page of the library, newest first. */
export type LibraryPage = {
  assets: MediaLibraryAsset[];
  endCursor: string;
  hasNextPage: boolean;
  /** The number of entries on all pages. */
  totalCount: number;
};

/**
 * Lets the user add files to a limited library. Returns the ids of the added files, as far as they
 * are known.
 */
export type AddToLibrary = (options: {
  mediaTypes: readonly LibraryMediaType[];
  multiple: boolean;
}) => Promise<string[]>;
