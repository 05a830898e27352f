import { apiClient } from '@/platform/server/apiClient';
import type { GenerateMediaKind } from '@/shared/generation/media-prefs';
import type {
  SelectableLlmModel,
  SkitMediaConfigOptions,
} from '@/shared/generation/selectable-models';

export function apiChatGetSelectableLlmModels() {
  return apiClient.get<{ items: SelectableLlmModel[] }>('/chat/getSelectableLlmModels');
}

export function apiSkitMediaGetConfigOptions({ params }: { params: { kind: GenerateMediaKind } }) {
  return apiClient.get<SkitMediaConfigOptions>('/skit-media/getConfigOptions', { params });
}
