// The kit's newer interface neither counts what a query finds nor gives addresses with it.
import {
  type GranularPermission,
  getAlbumsAsync,
  getAssetsAsync,
  getPermissionsAsync,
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
    sortBy: [['creationTime', false]],
  });
  return {
    ...page,
    assets: assets.map(({ id, uri, filename, mediaType }) => ({
      id,
      uri,
      filename,
      mediaType: mediaType === 'video' ? 'video' : 'photo',
    })),
  };
}

/** The system settles what the app may see. */
export const addToLibrary: AddToLibrary | null = null;
