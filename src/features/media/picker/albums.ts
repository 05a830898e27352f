import {
  listLibraryAlbums,
  queryLibrary,
  readLibraryPermission,
} from '@/platform/device/mediaLibrary';
import type {
  LibraryAlbum,
  LibraryMediaType,
  LibraryPage,
} from '@/platform/device/mediaLibraryTypes';
import { withTimeout } from '@/shared/util/timing';
import { MEDIA_PICKER_PAGE_SIZE, MEDIA_PICKER_RECENTS_ID } from './constants';
import type { MediaPickerAlbum } from './types';

const ALBUM_LIST_TIMEOUT_MS = 5000;

const libraryAlbumId = (id: string) => (id === MEDIA_PICKER_RECENTS_ID ? undefined : id);

/**
 * Returns the albums, starting with the one that contains all media. It is the only one if access
 * is limited or the other albums fail to load.
 */
export async function loadMediaPickerAlbumRows(
  mediaTypes: readonly LibraryMediaType[],
): Promise<{ albums: MediaPickerAlbum[]; isAccessLimited: boolean }> {
  const [{ accessPrivileges }, { totalCount }] = await Promise.all([
    readLibraryPermission(),
    queryLibrary({ mediaTypes, first: 1 }),
  ]);
  const recents = { id: MEDIA_PICKER_RECENTS_ID, title: '最近项目', assetCount: totalCount };
  const isAccessLimited = accessPrivileges === 'limited';
  return {
    albums: [recents, ...(isAccessLimited ? [] : await listAlbumsInTime())],
    isAccessLimited,
  };
}

async function listAlbumsInTime(): Promise<LibraryAlbum[]> {
  try {
    return await withTimeout(listLibraryAlbums(), ALBUM_LIST_TIMEOUT_MS);
  } catch (error) {
    console.warn('[loadMediaPickerAlbumRows]', error);
    return [];
  }
}

export function fetchMediaLibraryAssetsPage({
  albumId,
  mediaTypes,
  first = MEDIA_PICKER_PAGE_SIZE,
  after,
}: {
  albumId: string;
  mediaTypes: readonly LibraryMediaType[];
  first?: number;
  after?: string;
}): Promise<LibraryPage> {
  return queryLibrary({
    mediaTypes,
    first,
    after,
    albumId: libraryAlbumId(albumId),
  });
}

export async function findAlbumCover(albumId: string): Promise<string | undefined> {
  const { assets } = await queryLibrary({
    mediaTypes: ['photo'],
    first: 1,
    albumId: libraryAlbumId(albumId),
  });
  return assets[0]?.uri;
}
