import type { PostLocation } from '@/shared/social/post';

export function formatLocation(location: PostLocation | null | undefined): string {
  if (!location?.city) return '';
  return location.place ? `${location.city} · ${location.place}` : location.city;
}
