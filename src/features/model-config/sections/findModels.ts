import type { SelectableLlmModel } from '@/shared/generation/selectable-models';

/** Returns the model that the user has chosen, if it is still offered, and the default model. */
export function findModels(models: readonly SelectableLlmModel[], modelRowId: string) {
  const id = modelRowId.trim();
  return {
    chosen: id === '' ? undefined : models.find(({ model_row_id }) => model_row_id === id),
    defaultModel: models.find(({ is_default }) => is_default),
  };
}
