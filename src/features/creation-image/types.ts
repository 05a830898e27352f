import type { CaptureWork } from '@/features/creation-kit/session/captureOpening';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import type { ValueOf } from '@/shared/util/types';

/** How a pick ends. */
export const CreationImageCropMode = {
  /** The picture, then a square avatar cut from it. */
  Full: 'full',
  /** Like `Full`, but only the avatar crop closes at the end. */
  AvatarOnly: 'avatar_only',
  /** Only the picture, cropped to the pick's aspect. */
  ImageOnly: 'image_only',
} as const;
export type CreationImageCropMode = ValueOf<typeof CreationImageCropMode>;

/** In any unit. */
export type CropAspect = { width: number; height: number };

/**
 * The picture that a pick is handling: one of the library, or one from the album, which has no
 * `media_id` until its crop is stored and whose `source_url` is a local file until then.
 */
export type WorkingImage = Partial<CreationMediaItem> & {
  source_url: string;
  /** The local file to crop from. */
  crop_source_uri?: string;
};

/** A description for the AI: it waits with its work until a picture that was drawn from it is taken. */
export type WaitingDescription = {
  read: () => string;
  write: (text: string) => void;
  /** A text that was changed since stays. */
  forget: (used: string) => void;
};

/** Stored addresses; both are the same when the pick asked for the picture only. */
export type CreationImagePickResult = { image_url: string; avatar_url: string };

export type CreationImagePickRequest = {
  cropMode: CreationImageCropMode;
  /** What the picture is for. */
  scene_type: MediaSceneType;
  /** Where a work has several of them: which one. */
  place?: number;
  cropAspect?: CropAspect | null;
  onPicked: (result: CreationImagePickResult) => void;
  /** For a picture of a draft store: it goes into the work that it was begun for, or nowhere. */
  captureWork?: CaptureWork;
  /** Shown once `onPicked` has returned. */
  successMessage?: string;
  working?: WorkingImage | null;
  /** What a generated picture's proposed description is made from. */
  ai_source_draft?: CreationAiSourceDraft | null;
  /** Generating starts with it as the reference picture. */
  current_image_url?: string | null;
};
