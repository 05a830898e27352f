import { useQuery } from '@tanstack/react-query';
import type { GenerateMediaKind } from '@/shared/generation/media-prefs';
import { apiSkitMediaGetConfigOptions } from '../api';

/** Loads the options for one kind of media. Reloads them each time the settings open. */
export function useMediaConfigOptions(kind: GenerateMediaKind) {
  return useQuery({
    queryKey: ['skit-media-config-options', kind],
    queryFn: () => loadOptions(kind),
  });
}

async function loadOptions(kind: GenerateMediaKind) {
  const options = await apiSkitMediaGetConfigOptions({ params: { kind } });
  if (options.kind !== kind) {
    throw new Error(`配置 kind 不匹配: expect=${kind} got=${options.kind}`);
  }
  return options;
}
