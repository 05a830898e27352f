import type { ValueOf } from '@/shared/util/types';

/** The app receives only published announcements. */
export const AnnouncementStatus = {
  Published: 'published',
  Unpublished: 'unpublished',
} as const;
export type AnnouncementStatus = ValueOf<typeof AnnouncementStatus>;
