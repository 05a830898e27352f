import { apiClient } from '@/platform/server/apiClient';
import type { CreationAiTextExpandContext } from '@/shared/creation/ai-expand';
import type { EnergyBalances } from '@/shared/energy/math';
import type { AiGenerateQuota } from '@/shared/generation/quota';
import type { AiGenerateTextScene } from '@/shared/generation/text-scenes';

export type CreationGenerateTextRequest = {
  scene: AiGenerateTextScene;
  source_text: string;
  /** Other fields of the draft, or the art style of the image that the text describes. */
  context?: CreationAiTextExpandContext | { art_style: string };
};

type GeneratedText = { text: string; balances?: EnergyBalances };

export function apiCreationMediaGenerateText({
  bodyParams,
}: {
  bodyParams: CreationGenerateTextRequest;
}): Promise<GeneratedText> {
  return apiClient.post('/creation-media/generateText', bodyParams);
}

export function apiCreationMediaGetGenerateQuota(): Promise<AiGenerateQuota> {
  return apiClient.get('/creation-media/getGenerateQuota');
}
