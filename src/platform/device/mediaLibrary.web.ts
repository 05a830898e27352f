import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { generateShortId } from '@/shared/ids';
import { chooseFromSystem } from './imagePicker';
import type {
  AddToLibrary,
  LibraryAlbum,
  LibraryPage,
  LibraryPermission,
  LibraryQuery,
  MediaLibraryAsset,
} from './mediaLibraryTypes';

/** The files that the user has picked so far. Browsers don't let a page read the photo library. */
let library: readonly MediaLibraryAsset[] = [];
registerOtherUserReset(() => {
  library = [];
});

export async function readLibraryPermission(): Promise<LibraryPermission> {
  return { granted: true, canAskAgain: false, accessPrivileges: 'limited' };
}

export const requestLibraryPermission = readLibraryPermission;

export async function listLibraryAlbums(): Promise<LibraryAlbum[]> {
  return [];
}

export async function queryLibrary({
  mediaTypes,
  first: count,
  after,
}: LibraryQuery): Promise<LibraryPage> {
  const fitting = library.filter(({ mediaType }) => mediaTypes.includes(mediaType));
  const start = fitting.findIndex(({ id }) => id === after) + 1;
  const assets = fitting.slice(start, start + count);
  return {
    assets,
    endCursor: assets.at(-1)?.id ?? '',
    hasNextPage: start + count < fitting.length,
    totalCount: fitting.length,
  };
}

export const addToLibrary: AddToLibrary = async ({ mediaTypes, multiple }) => {
  const chosen = await chooseFromSystem({
    mediaTypes: mediaTypes.map((type) => (type === 'video' ? 'videos' : 'images')),
    allowsMultipleSelection: multiple,
  });
  const added = chosen.map(
    ({ uri, type, fileName }): MediaLibraryAsset => ({
      id: generateShortId(),
      uri,
      filename: fileName ?? '',
      mediaType: type === 'video' ? 'video' : 'photo',
    }),
  );
  library = [...added, ...library];
  // The browser's dialog also lets the user pick other kinds of files.
  return added.filter(({ mediaType }) => mediaTypes.includes(mediaType)).map(({ id }) => id);
};
