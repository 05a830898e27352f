import { trimTextList } from '@/shared/util/text';

export function formatProfileRegion(
  province: string | null | undefined,
  city: string | null | undefined,
): string {
  return trimTextList([province, city]).join(' ') || '未知';
}
