import type { SelectableLlmModel } from '@/shared/generation/selectable-models';
import { useNewest } from '@/ui/hooks/useNewest';
import { message } from '@/ui/overlays/toast/message';
import { openLlmPickList } from '../pick-list/openLlmPickList';
import { SYSTEM_DEFAULT_LABEL } from '../pick-list/systemDefaultBadges';
import { findModels } from './findModels';
import { LlmKindSectionFrame, type LlmKindSectionFrameProps } from './LlmKindSectionFrame';
import { modelPickItem } from './modelPickItem';
import { renderLlmParamRow } from './renderLlmParamRow';

type LlmModelSectionProps = Omit<LlmKindSectionFrameProps, 'children'> &
  Partial<Pick<LlmKindSectionFrameProps, 'children'>> & {
    models: readonly SelectableLlmModel[];
    modelRowId: string;
    onChangeModelRowId: (id: string) => void;
  };

export function LlmModelSection({
  models,
  modelRowId,
  onChangeModelRowId,
  children,
  ...frame
}: LlmModelSectionProps) {
  const { chosen, defaultModel } = findModels(models, modelRowId);
  // If the models failed to load, the chosen model is shown as unknown, not as the default.
  const modelPlaceholder = frame.onRetry && modelRowId ? '未知' : SYSTEM_DEFAULT_LABEL;
  const newest = useNewest({ models, onChangeModelRowId });

  const chooseModel = async () => {
    if (models.length === 0) return;
    const id = await openLlmPickList({
      title: `${frame.title} · 模型`,
      items: models.map(modelPickItem),
      selectedId: (chosen ?? defaultModel)?.model_row_id ?? '',
      maxHeightRatio: 0.62,
    });
    if (id === null) return;
    // The model may be missing if the models were reloaded while the list was open.
    if (!findModels(newest.current.models, id).chosen) return message.error(`未找到模型：${id}`);
    newest.current.onChangeModelRowId(id);
  };

  return (
    <LlmKindSectionFrame {...frame}>
      {renderLlmParamRow({
        title: '模型',
        value: chosen?.display_name ?? modelPlaceholder,
        accessibilityLabel: `${frame.title}模型`,
        onPress: chooseModel,
      })}
      {children}
    </LlmKindSectionFrame>
  );
}
