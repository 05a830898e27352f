import { BusinessBadgeScene } from '@/ui/display/BusinessBadge';
import type { LlmPickBadge } from './types';

export const SYSTEM_DEFAULT_LABEL = '系统默认';

export const SYSTEM_DEFAULT_BADGE: LlmPickBadge = {
  scene: BusinessBadgeScene.SystemDefault,
  label: SYSTEM_DEFAULT_LABEL,
};

export function systemDefaultBadges(isDefault: boolean): LlmPickBadge[] | undefined {
  return isDefault ? [SYSTEM_DEFAULT_BADGE] : undefined;
}
