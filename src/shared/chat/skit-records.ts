import type { EnergyBalances } from '@/shared/energy/math';
import type {
  GenerateMediaImageParams,
  GenerateMediaVideoParams,
} from '@/shared/generation/media-prefs';
import type {
  SkitInputType,
  SkitSectionMedia,
  SkitSectionMediaKind,
  SkitSectionMediaStatus,
} from './message-content';

/** The response of POST /skits/retell. */
export type SkitRetellResult = {
  /** The `messageIdFromDb` of the message that the new version replaces, if any. */
  deleted_message_id?: number | string | null;
};

/** The body of POST /skits/generatePlayChoices. */
export type PlayChoicesRequest = {
  sessionId: string;
  toUserId: string;
  choice_kind: SkitInputType;
};

/** The response of POST /skits/generatePlayChoices. */
export type PlayChoicesResult = { choices: string[]; balances: EnergyBalances };

/** Identifies one media item of a section. */
export type SkitSectionMediaKey = {
  session_id: string;
  /** The section's `messageIdFromDb`. */
  message_id: number | string;
  media_id: string;
};

/** The body of POST /skit-media/generate. */
export type SkitMediaGenerateRequest = SkitSectionMediaKey & {
  kind: SkitSectionMediaKind;
  /** Empty for the system default. */
  art_style: string;
  prompt_framework_id?: string;
  model_row_id?: string;
  image_params?: GenerateMediaImageParams;
  video_params?: GenerateMediaVideoParams;
  prompt?: string;
  refer_image_urls?: string[];
};

/** The query of GET /skit-media/getTask. */
export type SkitMediaTaskQuery = SkitSectionMediaKey & { task_id: string };

/** The response of POST /skit-media/generate and of GET /skit-media/getTask. */
export type SkitMediaTaskResult = {
  status: SkitSectionMediaStatus;
  /** Present while the item is pending. */
  task_id?: string;
  kind: SkitSectionMediaKind;
  /** The section's media after the call. */
  section_medias: SkitSectionMedia[];
  /** Present once the item has failed. */
  error_message?: string;
};

/** The response of POST /skit-media/deleteMedia. */
export type SkitMediaDeleteResult = { section_medias: SkitSectionMedia[] };
