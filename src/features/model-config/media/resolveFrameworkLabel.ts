import type { PromptFrameworkCatalog } from '@/shared/generation/selectable-models';
import { SYSTEM_DEFAULT_LABEL } from '../pick-list/systemDefaultBadges';

/** A framework that is no longer offered reads as the default, which then serves in its place. */
export function resolveFrameworkLabel(
  { items, default_id }: PromptFrameworkCatalog,
  id: string,
): string {
  const nameOf = (wanted: string) => items.find((item) => item.id === wanted)?.name;
  const standard = nameOf(default_id);
  return nameOf(id) ?? (standard ? `${standard}（默认）` : SYSTEM_DEFAULT_LABEL);
}
