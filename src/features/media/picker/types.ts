import type { LibraryMediaType } from '@/platform/device/mediaLibraryTypes';
import type { ValueOf } from '@/shared/util/types';

/** The purpose of an upload, which determines the server's endpoint. */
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
  /** "single" allows one item, regardless of `maxCount`. */
  selectionMode?: 'single';
  maxCount?: number;
  /** Defaults to photos only. */
  mediaTypes?: readonly LibraryMediaType[];
  /** The aspect ratio to which library images are cropped. */
  aspectRatio?: AspectRatio;
  /** Whether the server should describe images and videos that are added as links. */
  withUnderstand?: boolean;
};

/** An uploaded image or video, as returned by the server. */
export type UploadedMediaItem = {
  media_url: string;
  /** The server's description of the media. Chat messages include it unchanged. */
  value_understand_info?: unknown;
};

/** The uploaded files, in order of selection. */
export type MediaPickResult = { imageItems: UploadedMediaItem[] };

export type UploadFilePart =
  { uri: string; name: string; type: string } | { blob: Blob; name: string };

export type MediaPickerAlbum = {
  id: string;
  title: string;
  assetCount: number;
  /** The newest photo in the album. */
  coverUri?: string;
};
