import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { LlmPickListContent } from './LlmPickListContent';
import type { LlmPickListParams } from './types';

type LlmPickListOptions = LlmPickListParams & { title: string; maxHeightRatio?: number };

/** Returns the id of the chosen item, or null if the user closes the list without a choice. */
export async function openLlmPickList({
  title,
  items,
  selectedId,
  maxHeightRatio = 0.4,
}: LlmPickListOptions): Promise<string | null> {
  const result = await pageSheet.open({
    title,
    theme: ColorTone.Dark,
    maxHeightRatio,
    content: LlmPickListContent,
    params: { items, selectedId },
  });
  return result.ok ? result.data : null;
}
