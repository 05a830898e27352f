import type { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import { CreationAutoGenerateInspirationContent } from './CreationAutoGenerateInspirationContent';

/** Lets the user pick one of the server's ideas. Returns null if they don't pick any. */
export async function pickInspiration(mode: AgentMode): Promise<string | null> {
  const seen: string[] = [];
  const result = await pageSheet.open({
    title: '随机灵感',
    theme: ColorTone.Dark,
    maxHeightRatio: 0.7,
    content: CreationAutoGenerateInspirationContent,
    params: {
      mode,
      getExcludeTexts: () => seen,
      onIdeasLoaded: (ideas) => void seen.push(...ideas),
    },
  });
  return result.ok ? result.data.idea : null;
}
