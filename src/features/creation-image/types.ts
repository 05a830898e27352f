import type { CaptureWork } from '@/features/creation-kit/session/captureOpening';
import type { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import type { CreationMediaItem } from '@/shared/creation/media-item';
import type { ValueOf } from '@/shared/util/types';

/** What a pick returns, and how its pages close. */
export const CreationImageCropMode = {
  /** An image, and a square avatar cropped from it. */
  Full: 'full',
  /** Like `Full`, but at the end only the avatar crop page closes, not the page below it. */
  AvatarOnly: 'avatar_only',
  /** Only an image, cropped to the aspect ratio of the pick. */
  ImageOnly: 'image_only',
} as const;
export type CreationImageCropMode = ValueOf<typeof CreationImageCropMode>;

/** An aspect ratio. The sides can be in any unit. */
export type CropAspect = { width: number; height: number };

/**
 * The image that a pick is processing. An image from the album is a local file without `media_id`
 * until its crop is saved.
 */
export type WorkingImage = Partial<CreationMediaItem> & {
  source_url: string;
  /** The local file to crop from. */
  crop_source_uri?: string;
};

/**
 * An image description for the AI. The work keeps it until the author uses an image generated from
 * it.
 */
export type StoredDescription = {
  read: () => string;
  write: (text: string) => void;
  /** Clears the description unless it has changed since the image was generated. */
  forget: (usedText: string) => void;
};

/** Addresses on the server. In the mode `ImageOnly`, both are the same. */
export type CreationImagePickResult = { image_url: string; avatar_url: string };

export type CreationImagePickRequest = {
  cropMode: CreationImageCropMode;
  /** What the image is for. */
  scene_type: MediaSceneType;
  /** The position of the image, if a work has several of this kind. */
  place?: number;
  cropAspect?: CropAspect | null;
  onPicked: (result: CreationImagePickResult) => void;
  /**
   * Set this for an image in a draft store. If the draft is replaced before the pick ends, for
   * example by another work, the image is dropped.
   */
  captureWork?: CaptureWork;
  /** Shown once `onPicked` has returned. */
  successMessage?: string;
  working?: WorkingImage | null;
  /** The draft on which the suggested image description is based. */
  ai_source_draft?: CreationAiSourceDraft | null;
  /** The initial reference image for the AI. The user can change it. */
  current_image_url?: string | null;
};
