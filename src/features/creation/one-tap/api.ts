import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNulls } from '@/platform/server/dropNullRows';
import type { AgentMode, SkitPov } from '@/shared/chat/sessions';
import type { CreationGenerateSource } from '@/shared/creation/types';
import type { EnergyBalances } from '@/shared/energy/math';
import type { GeneratedSetups } from './types';

export type CreationGenerateFromIdeaRequest = {
  mode: AgentMode;
  /** May be empty: the AI then thinks of something itself. */
  idea_text: string;
  /** Comes with `existing_draft` or not at all. */
  based_on_existing?: true;
  existing_draft?: object;
  source?: CreationGenerateSource;
  /** Only for stories. */
  pov?: SkitPov;
};

export function apiCreationGenerateFromIdea<Mode extends AgentMode>({
  bodyParams,
}: {
  bodyParams: CreationGenerateFromIdeaRequest & { mode: Mode };
}): Promise<GeneratedSetups[Mode]> {
  return apiClient.post('/creation/generateFromIdea', bodyParams);
}

export type CreationInspirations = { ideas: string[]; balances?: EnergyBalances };

export async function apiCreationGenerateInspiration({
  bodyParams,
}: {
  bodyParams: { mode: AgentMode; exclude_texts?: string[] };
}): Promise<CreationInspirations> {
  return dropInnerNulls(await apiClient.post('/creation/generateInspiration', bodyParams));
}
