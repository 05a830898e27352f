import type { BusinessBadgeProps } from '@/ui/display/BusinessBadge';

export type LlmPickBadge = Pick<BusinessBadgeProps, 'scene' | 'label' | 'infoText'>;

export type LlmPickItem = {
  id: string;
  title: string;
  badges?: readonly LlmPickBadge[];
  description?: string | null;
  labels?: readonly string[];
  infoText?: string;
};

export type LlmPickListParams = { items: readonly LlmPickItem[]; selectedId: string };
