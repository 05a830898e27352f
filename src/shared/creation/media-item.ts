import type { MediaCreatedFrom, MediaSceneType } from '@/shared/chat/sessions';

/** An image in the user's library of creation assets. */
export type CreationMediaItem = {
  media_id: string;
  /** May be empty. */
  title: string;
  source_url: string;
  scene_type: MediaSceneType;
  created_from: MediaCreatedFrom;
  created_at: number;
};
