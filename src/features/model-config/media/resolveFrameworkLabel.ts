import type { PromptFrameworkCatalog } from '@/shared/generation/selectable-models';
import { SYSTEM_DEFAULT_LABEL } from '../pick-list/systemDefaultBadges';

/** Returns the framework's name, or a text for the default if the catalog lacks the framework. */
export function resolveFrameworkLabel(
  { items, default_id }: PromptFrameworkCatalog,
  id: string,
): string {
  const findName = (wanted: string) => items.find((item) => item.id === wanted)?.name;
  const defaultName = findName(default_id);
  return findName(id) ?? (defaultName ? `${defaultName}（默认）` : SYSTEM_DEFAULT_LABEL);
}
