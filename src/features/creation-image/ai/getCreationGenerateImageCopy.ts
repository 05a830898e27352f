import { MediaSceneType } from '@/shared/chat/sessions';
import { GenerateMediaAspectRatio } from '@/shared/generation/media-params';

export type CreationGenerateImageCopy = {
  title: string;
  /** The title of the description field, also for screen readers. */
  descLabel: string;
  placeholder: string;
  refLabel: string;
  expandTrackName: string;
  emptyPromptError: string;
  loading: string;
  /** The label of the main button, also used in click analytics. */
  generateLabel: string;
};

const STANDING: CreationGenerateImageCopy = {
  title: '创作角色立绘',
  descLabel: '形象描述',
  placeholder: '描述发型、五官、体型与穿着等画面细节，用于生成立绘',
  refLabel: '形象参考图',
  expandTrackName: 'AI扩写立绘描述',
  emptyPromptError: '请先填写形象描述',
  loading: '正在生成立绘…',
  generateLabel: '生成立绘',
};

const MOMENTS_COVER: CreationGenerateImageCopy = {
  title: '创作朋友圈封面',
  descLabel: '封面描述',
  placeholder: '描述构图、人物与氛围；画面将按 1:1 方形生成',
  refLabel: '封面参考图',
  expandTrackName: 'AI扩写封面描述',
  emptyPromptError: '请先填写封面描述',
  loading: '正在生成封面…',
  generateLabel: '生成封面',
};

const BACKGROUND: CreationGenerateImageCopy = {
  title: '创作背景图',
  descLabel: '场景描述',
  placeholder: '描述场景环境、光线、构图与氛围；可含人物',
  refLabel: '场景参考图',
  expandTrackName: 'AI扩写背景描述',
  emptyPromptError: '请先填写场景描述',
  loading: '正在生成背景…',
  generateLabel: '生成背景',
};

/** Square backgrounds are covers for the moments. */
export function getCreationGenerateImageCopy(
  scene: MediaSceneType,
  { ratio }: { ratio?: GenerateMediaAspectRatio },
): CreationGenerateImageCopy {
  if (scene !== MediaSceneType.Background) return STANDING;
  return ratio === GenerateMediaAspectRatio.R1_1 ? MOMENTS_COVER : BACKGROUND;
}
