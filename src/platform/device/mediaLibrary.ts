// In the newer API of expo-media-library, queries return neither the total count nor the files'
// addresses.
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
} from './mediaLibraryTypes';

/**
 * Requested together, so that the user sees only one dialog. app.config.ts lists the same
 * permissions.
 */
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
    // On Android, downloaded images may have no creation time, and would come last.
    sortBy: [['modificationTime', false]],
  });
  return {
    ...page,
    assets: assets.map(({ id, uri, filename, mediaType }) => ({
      id,
      // expo-media-library doesn't encode these characters, which have a special meaning in
      // addresses.
      uri: uri.replace(/[%?#]/g, encodeURIComponent),
      filename,
      mediaType: mediaType === 'video' ? 'video' : 'photo',
    })),
  };
}

/**
 * Lets the user change which files the app may see. Returns no ids, because the system doesn't
 * report the changes.
 */
export const addToLibrary: AddToLibrary = async () => {
  await presentPermissionsPickerAsync();
  return [];
};
