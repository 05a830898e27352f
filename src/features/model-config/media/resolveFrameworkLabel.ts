import type { PromptFrameworkCatalog } from '@/shared/generation/selectable-models';
import { SYSTEM_DEFAULT_LABEL } from '../pick-list/systemDefaultBadges';

/** Returns the framework's name, or that of the default if the framework is no longer offered. */
export function resolveFrameworkLabel(
  { items, default_id }: PromptFrameworkCatalog,
  id: string,
): string {
  const findName = (wanted: string) => items.find((item) => item.id === wanted)?.name;
  const standard = findName(default_id);
  return findName(id) ?? (standard ? `${standard}（默认）` : SYSTEM_DEFAULT_LABEL);
}
