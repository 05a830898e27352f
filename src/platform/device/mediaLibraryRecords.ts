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
  /** "limited" opens only the pictures that the user has named to the system. */
  accessPrivileges?: 'all' | 'limited' | 'none';
};

export type LibraryQuery = {
  mediaTypes: readonly LibraryMediaType[];
  first: number;
  /** The `endCursor` of the page before. */
  after?: string;
  /** The whole library without one. */
  albumId?: string;
};

/** Newest first. */
export type LibraryPage = {
  assets: MediaLibraryAsset[];
  endCursor: string;
  hasNextPage: boolean;
  /** Of all pages. */
  totalCount: number;
};

/** Lets the user add to a limited library; gives the ids of what is known to be new. */
export type AddToLibrary = (options: {
  mediaTypes: readonly LibraryMediaType[];
  multiple: boolean;
}) => Promise<string[]>;
