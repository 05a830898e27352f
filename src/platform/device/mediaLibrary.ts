// The kit's newer interface neither counts what a query finds nor gives addresses with it.
import {
  type GranularPermission,
  getAlbumsAsync,
  getAssetsAsync,
  getPermissionsAsync,
  presentPermissionsPickerAsync,
  requestPermissionsAsync,
} from 'expo-media-library/legacy';
import type {
  AddToLibrary,
  LibraryAlbum,
  LibraryPage,
  LibraryPermission,
  LibraryQuery,
} from './mediaLibraryRecords';

/** Asked for together, so that the user is asked once. app.config.ts names the same. */
const GRANULAR_PERMISSIONS: GranularPermission[] = ['photo', 'video'];

export function readLibraryPermission(): Promise<LibraryPermission> {
  return getPermissionsAsync(false, GRANULAR_PERMISSIONS);
}

export function requestLibraryPermission(): Promise<LibraryPermission> {
  return requestPermissionsAsync(false, GRANULAR_PERMISSIONS);
}

export function listLibraryAlbums(): Promise<LibraryAlbum[]> {
  return getAlbumsAsync({ includeSmartAlbums: true });
}

export async function queryLibrary({
  mediaTypes,
  first,
  after,
  albumId,
}: LibraryQuery): Promise<LibraryPage> {
  const { assets, ...page } = await getAssetsAsync({
    mediaType: [...mediaTypes],
    first,
    after,
    album: albumId,
    // Android knows no creation time of what other apps have saved, and would list it last.
    sortBy: [['modificationTime', false]],
  });
  return {
    ...page,
    assets: assets.map(({ id, uri, filename, mediaType }) => ({
      id,
      // The kit gives the bare path, of which a reader would take these for marks of an address.
      uri: uri.replace(/[%?#]/g, encodeURIComponent),
      filename,
      mediaType: mediaType === 'video' ? 'video' : 'photo',
    })),
  };
}

/** The system asks anew which pictures the app may see, and doesn't tell what has changed. */
export const addToLibrary: AddToLibrary = async () => {
  await presentPermissionsPickerAsync();
  return [];
};
