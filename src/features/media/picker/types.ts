import type { LibraryMediaType } from '@/platform/device/mediaLibraryRecords';
import type { ValueOf } from '@/shared/util/types';

/** What an upload is for; it chooses the server's endpoint. */
export const MediaPickerScene = {
  Message: 'chat',
  CreationCharacter: 'creation_character',
  UserProfile: 'user_profile',
} as const;
export type MediaPickerScene = ValueOf<typeof MediaPickerScene>;

/** Width and height. */
export type AspectRatio = readonly [number, number];

export type MediaPickerOpenOptions = {
  scene: MediaPickerScene;
  /** "single" allows one picture, whatever `maxCount` says. */
  selectionMode?: 'single';
  maxCount?: number;
  /** Photos only, unless told otherwise. */
  mediaTypes?: readonly LibraryMediaType[];
  /** To which pictures from the library are cropped. */
  aspectRatio?: AspectRatio;
  /** Has the server describe media that it fetches from the network for this pick. */
  withUnderstand?: boolean;
};

/** One stored file, as every upload endpoint returns it. */
export type UploadedMediaItem = {
  media_url: string;
  /** What the server made out in the picture; passed on unread. */
  value_understand_info?: unknown;
};

/** In the order in which the user chose them. */
export type MediaPickResult = { imageItems: UploadedMediaItem[] };

export type UploadFilePart =
  { uri: string; name: string; type: string } | { blob: Blob; name: string };

export type MediaPickerAlbum = {
  id: string;
  title: string;
  assetCount: number;
  /** Its newest photo. */
  coverUri?: string;
};
