import { apiClient } from '@/platform/server/apiClient';
import { dropInnerNullRows } from '@/platform/server/dropNullRows';
import type { AgentMode, SkitPov } from '@/shared/chat/sessions';
import type { CreationGenerateSource } from '@/shared/creation/types';
import type { EnergyBalances } from '@/shared/energy/math';
import type { GeneratedSetups } from './types';

export type CreationGenerateFromIdeaRequest = {
  mode: AgentMode;
  /** May be empty. The AI then uses an idea of its own. */
  idea_text: string;
  /** Only sent together with `existing_draft`. */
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

/** Doesn't show errors, because the sheet does so as long as it is open. */
export async function apiCreationGenerateInspiration({
  bodyParams,
}: {
  bodyParams: { mode: AgentMode; exclude_texts?: string[] };
}): Promise<CreationInspirations> {
  const path = '/creation/generateInspiration';
  return dropInnerNullRows(await apiClient.post(path, bodyParams, { silentError: true }));
}
