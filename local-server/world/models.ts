import { LlmModelType } from '@/shared/ai/llm-models';
import { AiGenerateMediaKind, BillingPricing } from '@/shared/energy/billing';
import { MediaPromptFrameworkScene } from '@/shared/generation/habit';
import {
  DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS,
  DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
} from '@/shared/generation/media-params';
import type { LlmModelCapabilities } from '@/shared/generation/model-capabilities';
import type {
  SelectableLlmModel,
  SkitMediaConfigOptions,
} from '@/shared/generation/selectable-models';
import type { ServerUser } from './users';

type ModelScript = {
  id: string;
  name: string;
  description: string;
  /** The price relative to the first model of the same kind. */
  price?: number;
  /** The fraction of the price that is currently charged, such as 0.8 for 20% off. */
  discountFactor?: number;
  tags?: string[];
  capabilities?: LlmModelCapabilities;
};

/** The first model of each kind is the default. */
const DIALOGUE_MODELS: ModelScript[] = [
  {
    id: 'chat-qingchuan',
    name: '晴川',
    description: '反应快，记得住人。日常聊天用它就好。',
    price: 1,
    tags: ['均衡', '日常'],
  },
  {
    id: 'chat-qingchuan-lite',
    name: '晴川·轻',
    description: '句子更短，回得更快，适合随手聊两句。',
    price: 0.4,
    tags: ['省能量'],
  },
  {
    id: 'chat-changye',
    name: '长夜',
    description: '文笔细腻，擅长铺垫和留白。写长剧情时，它会比你先记起第一章的伏笔。',
    price: 2.5,
    tags: ['文笔', '长剧情'],
  },
  {
    id: 'chat-bailu',
    name: '白鹭',
    description: '心思细，话不多，对情绪很敏感。',
    price: 1.6,
    discountFactor: 0.8,
    tags: ['情感'],
  },
];

const IMAGE_MODELS: ModelScript[] = [
  {
    id: 'image-qinglv',
    name: '青绿',
    description: '人物稳定，光线干净，适合大多数场景。',
    price: 1,
    capabilities: { image: { resolutions: ['1K', '2K'] } },
  },
  {
    id: 'image-zhongcai',
    name: '重彩',
    description: '细节丰富，适合大场面和特写。',
    price: 1.8,
    tags: ['高清'],
    capabilities: { image: { resolutions: ['1K', '2K', '3K'] } },
  },
  {
    id: 'image-suxie',
    name: '速写',
    description: '几秒出图，先看个大概。',
    price: 0.5,
    tags: ['省能量'],
    capabilities: { image: { resolutions: ['1K'] } },
  },
];

const VIDEO_MODELS: ModelScript[] = [
  {
    id: 'video-liuguang',
    name: '流光',
    description: '动作自然，适合几秒钟的瞬间。',
    price: 1,
    capabilities: {
      video: { resolutions: ['480P', '720P'], duration_seconds: { min: 5, max: 10 } },
    },
  },
  {
    id: 'video-changjingtou',
    name: '长镜头',
    description: '一镜到底，能听出是谁在说话。',
    price: 2.2,
    tags: ['长视频'],
    capabilities: {
      video: {
        resolutions: ['720P', '1080P'],
        duration_seconds: { min: 8, max: 20 },
        supports_reference_audio: true,
      },
    },
  },
];

const PROMPT_FRAMEWORKS = {
  [MediaPromptFrameworkScene.SkitSection]: {
    items: [
      { id: 'section-film', name: '电影镜头' },
      { id: 'section-comic', name: '漫画分镜' },
      { id: 'section-cover', name: '小说插图' },
    ],
    default_id: 'section-film',
  },
  [MediaPromptFrameworkScene.ChatTake]: {
    items: [
      { id: 'take-snapshot', name: '随手一拍' },
      { id: 'take-selfie', name: '对镜自拍' },
      { id: 'take-portrait', name: '认真摆拍' },
    ],
    default_id: 'take-snapshot',
  },
};

const MEDIA_OPTIONS: readonly SkitMediaConfigOptions[] = [
  {
    kind: AiGenerateMediaKind.Image,
    models: describe(IMAGE_MODELS, LlmModelType.ImageGen),
    defaults: DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS,
    prompt_frameworks_by_scene: PROMPT_FRAMEWORKS,
  },
  {
    kind: AiGenerateMediaKind.Video,
    models: describe(VIDEO_MODELS, LlmModelType.VideoGen),
    defaults: DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
    prompt_frameworks_by_scene: PROMPT_FRAMEWORKS,
  },
];

export const listDialogueModels = () => describe(DIALOGUE_MODELS, LlmModelType.Text);

export function findMediaOptions(kind: string | undefined): SkitMediaConfigOptions | undefined {
  return MEDIA_OPTIONS.find((options) => options.kind === kind);
}

/** Returns the current price of the user's model relative to the default model. */
export function priceFactorFor(user: ServerUser): number {
  return (findDialogueModel(user)?.price ?? 1) * discountFactorFor(user);
}

/** Returns the fraction of the price that is currently charged for the user's model. */
export function discountFactorFor(user: ServerUser): number {
  return findDialogueModel(user)?.discountFactor ?? 1;
}

function findDialogueModel({ user_habit }: ServerUser): ModelScript | undefined {
  return DIALOGUE_MODELS.find(({ id }) => id === user_habit.generate_chat.model_row_id);
}

function describe(scripts: readonly ModelScript[], model_type: LlmModelType): SelectableLlmModel[] {
  return scripts.map(
    ({ id, name, description, price, discountFactor, tags, capabilities }, index) => ({
      model_row_id: id,
      display_name: name,
      is_default: index === 0,
      description,
      sell_price_factor: price ?? null,
      discount_badge: BillingPricing.formatSelectableDiscountBadge(discountFactor ?? null),
      content_tags: tags ?? [],
      capabilities: capabilities ?? null,
      model_type,
    }),
  );
}
