import type { ValueOf } from '@/shared/util/types';

/** The app is only sent announcements that are published. */
export const AnnouncementStatus = {
  Published: 'published',
  Unpublished: 'unpublished',
} as const;
export type AnnouncementStatus = ValueOf<typeof AnnouncementStatus>;
