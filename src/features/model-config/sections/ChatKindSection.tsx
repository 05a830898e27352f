import { useQuery } from '@tanstack/react-query';
import { apiChatGetSelectableLlmModels } from '../api';
import { LlmModelSection } from './LlmModelSection';

type ChatKindSectionProps = { modelRowId: string; onChangeModelRowId: (id: string) => void };

export function ChatKindSection({ modelRowId, onChangeModelRowId }: ChatKindSectionProps) {
  const { data, isLoading, isLoadingError, refetch } = useQuery({
    queryKey: ['selectable-llm-models'],
    queryFn: apiChatGetSelectableLlmModels,
  });
  return (
    <LlmModelSection
      title="对话模型"
      models={data?.items ?? []}
      modelRowId={modelRowId}
      onChangeModelRowId={onChangeModelRowId}
      loading={isLoading}
      onRetry={isLoadingError ? refetch : undefined}
    />
  );
}
