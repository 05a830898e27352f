import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { getArtStyleById } from '@/shared/generation/art-styles';
import type { MediaPromptFrameworkScene, UserHabitRecord } from '@/shared/generation/habit';
import { trimText } from '@/shared/util/text';
import { message } from '@/ui/overlays/toast/message';
import { openLlmPickList } from '../pick-list/openLlmPickList';
import { SYSTEM_DEFAULT_LABEL, systemDefaultBadges } from '../pick-list/systemDefaultBadges';
import { LlmKindSectionFrame } from '../sections/LlmKindSectionFrame';
import { renderLlmParamRow } from '../sections/renderLlmParamRow';
import { openArtStyleSheet } from './openArtStyleSheet';
import { resolveFrameworkLabel } from './resolveFrameworkLabel';
import { useMediaConfigOptions } from './useMediaConfigOptions';

type MediaCommonKindSectionProps = {
  scene: MediaPromptFrameworkScene;
  artStyleId: string;
  onChangeArtStyleId: (id: string) => void;
  frameworkIds: UserHabitRecord['prompt_framework_ids'];
  /** An empty id selects the scene's default. */
  onChangeFrameworkId: (scene: MediaPromptFrameworkScene, id: string) => void;
};

/** The settings shared by images and videos. */
export function MediaCommonKindSection({
  scene,
  artStyleId,
  onChangeArtStyleId,
  frameworkIds,
  onChangeFrameworkId,
}: MediaCommonKindSectionProps) {
  const { data: options, isLoading } = useMediaConfigOptions(AiGenerateMediaKind.Image);
  const offered = options?.prompt_frameworks_by_scene[scene];
  const catalog = offered?.items.length ? offered : undefined;
  const frameworkId = trimText(frameworkIds[scene]);
  const frameworkPlaceholder = isLoading ? '加载中…' : SYSTEM_DEFAULT_LABEL;

  const chooseArtStyle = async () => {
    const id = await openArtStyleSheet(artStyleId);
    if (id !== null) onChangeArtStyleId(id);
  };

  const chooseFramework = async () => {
    if (!catalog) return message.error('提示词框架列表未加载');
    const { items, default_id } = catalog;
    const isOffered = items.some(({ id }) => id === frameworkId);
    const id = await openLlmPickList({
      title: '提示词框架',
      items: items.map(({ id, name }) => ({
        id,
        title: name,
        badges: systemDefaultBadges(id === default_id),
      })),
      selectedId: isOffered ? frameworkId : default_id,
    });
    if (id !== null) onChangeFrameworkId(scene, id === default_id ? '' : id);
  };

  return (
    <LlmKindSectionFrame title="媒体通用配置">
      {renderLlmParamRow({
        title: '画风',
        value: getArtStyleById(artStyleId)?.label ?? SYSTEM_DEFAULT_LABEL,
        accessibilityLabel: '画风',
        onPress: chooseArtStyle,
      })}
      {renderLlmParamRow({
        title: '提示词框架',
        value: catalog ? resolveFrameworkLabel(catalog, frameworkId) : frameworkPlaceholder,
        accessibilityLabel: '提示词框架',
        onPress: chooseFramework,
      })}
    </LlmKindSectionFrame>
  );
}
