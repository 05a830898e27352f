import type {
  ProductBillingMode,
  QuantityPrice,
  TokenPairPrice,
  TokensPrice,
} from '@/shared/energy/billing';
import { toDecimal } from '@/shared/energy/decimal';
import { BILLING_PRODUCT_LABELS, BillingProductId } from '@/shared/energy/log-types';
import {
  BillingMeterKind,
  isMillionTokenMeter,
  type QuantityMeterKind,
} from '@/shared/energy/usage-snapshots';
import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

export const AIPlatform = {
  deepseek: 'deepseek',
  openai: 'openai',
  claude: 'claude',
  gemini: 'gemini',
  volc: 'volc',
  dashscope: 'dashscope',
  kunavo: 'kunavo',
  vidu: 'vidu',
} as const;
export type AIPlatform = ValueOf<typeof AIPlatform>;

const AI_PLATFORM_LABELS: Record<AIPlatform, string> = {
  deepseek: 'DeepSeek',
  openai: 'OpenAI',
  claude: 'Claude',
  gemini: 'Gemini',
  volc: '火山方舟',
  dashscope: '阿里云百炼',
  kunavo: 'Kunavo',
  vidu: 'Vidu',
};

/** Cost reports list each model call under one of these scenes. */
export const LlmBizScene = {
  ChatAgent: 'chat_agent',
  ChatTts: BillingProductId.ChatTts,
  AgentActivity: 'agent_activity',
  LifeRefresh: 'life_refresh',
  QuickOptionsGenerate: BillingProductId.QuickOptionsGenerate,
  ChatMemorizing: 'chat_memorizing',
  CreationReview: 'creation_review',
  CreationHelper: 'creation_helper',
  GenerateMedia: BillingProductId.GenerateMedia,
  GenerateImage: BillingProductId.GenerateImage,
  GenerateText: BillingProductId.GenerateText,
  GenerateVideo: BillingProductId.GenerateVideo,
  Divination: 'divination',
  LifeEvent: 'life_event',
  TakePhoto: 'take_photo',
  TakeVideo: 'take_video',
  SelectMedia: 'select_media',
  MediaUnderstand: 'media_understand',
  MyNovel: 'my_novel',
  AdminTest: 'admin_test',
  ModelProbe: 'model_probe',
  VoiceMaterial: 'voice_material',
  Eval: 'eval',
  Translation: 'translation',
  SkitGenerate: BillingProductId.SkitGenerate,
  CharacterGenerate: BillingProductId.CharacterGenerate,
  SkitInspirationGenerate: BillingProductId.SkitInspirationGenerate,
  CharacterInspirationGenerate: BillingProductId.CharacterInspirationGenerate,
  SkitContinue: BillingProductId.SkitContinue,
  SkitPlayChoicesGenerate: BillingProductId.SkitPlayChoicesGenerate,
  CreationDraftEnrich: 'creation_draft_enrich',
} as const;
export type LlmBizScene = ValueOf<typeof LlmBizScene>;

// These two billing products aren't scenes.
const { agent_message, agent_skill_invoke, ...METERED_SCENE_LABELS } = BILLING_PRODUCT_LABELS;

const LLM_BIZ_SCENE_LABELS: Record<LlmBizScene, string> = {
  ...METERED_SCENE_LABELS,
  chat_agent: '聊天回复',
  agent_activity: 'Agent 活动',
  life_refresh: '人生刷新',
  chat_memorizing: '聊天记忆整理',
  creation_review: '创作审核',
  creation_helper: '创作辅助',
  divination: '占卜',
  life_event: '人生事件',
  take_photo: '拍照技能',
  take_video: '拍视频技能',
  select_media: '选媒体技能',
  media_understand: '媒体理解',
  my_novel: '我的小说',
  admin_test: '后台测试',
  model_probe: '模型可用性探测',
  voice_material: '音色素材',
  eval: '评测',
  translation: '消息翻译',
  creation_draft_enrich: '创作草稿完善',
};

export const BILLING_MODE_LABELS: Record<ProductBillingMode, string> = {
  usage: '按量',
  flat: '一口价',
};

export const BILLING_METER_LABELS: Record<BillingMeterKind, string> = {
  token_pair: '文本 Token',
  tokens: 'Token 总量',
  characters: 'TTS 字符',
  images: '出图张数',
  seconds: '视频秒数',
  voices: '音色个数',
};

export const BILLING_QUANTITY_UNIT_LABELS: Record<QuantityMeterKind, string> = {
  characters: '字符',
  images: '张',
  seconds: '秒',
  voices: '个',
};

/** Prices in yuan. The unit by which the model is billed determines which fields are set. */
export type LlmCatalogPrice = Partial<TokenPairPrice & TokensPrice & QuantityPrice>;

const MISSING = '—';

export function getLlmBizSceneLabel(scene: string): string {
  return ownValue(LLM_BIZ_SCENE_LABELS, scene) ?? scene;
}

export function getBillingModeLabel(mode: string): string | undefined {
  return ownValue(BILLING_MODE_LABELS, mode);
}

export function getBillingMeterLabel(meter: string): string | undefined {
  return ownValue(BILLING_METER_LABELS, meter);
}

/** Returns null for token meters, which have no unit, and undefined for unknown meters. */
export function getBillingQuantityUnitLabel(meter: string): string | null | undefined {
  return isMillionTokenMeter(meter) ? null : ownValue(BILLING_QUANTITY_UNIT_LABELS, meter);
}

export function getAiPlatformLabel(platform: string): string {
  if (platform === '' || platform === '-') return MISSING;
  return ownValue(AI_PLATFORM_LABELS, platform) ?? platform;
}

function formatPriceNumber(price: number | null | undefined): string {
  if (typeof price !== 'number' || !Number.isFinite(price)) return MISSING;
  return toDecimal(price).toFixed(); // String() writes very small prices with an exponent
}

export function formatLlmCatalogPriceLabel({
  meter_kind,
  price,
}: {
  meter_kind: BillingMeterKind;
  price: LlmCatalogPrice | null | undefined;
}): string {
  if (!price) return MISSING;
  if (meter_kind === BillingMeterKind.TokenPair) {
    const input = formatPriceNumber(price.price_per_million_input);
    const output = formatPriceNumber(price.price_per_million_output);
    return `输入 ${input} 元/百万token · 输出 ${output} 元/百万token`;
  }
  if (meter_kind === BillingMeterKind.Tokens) {
    return `${formatPriceNumber(price.price_per_million_tokens)} 元/百万token`;
  }
  const unit = BILLING_QUANTITY_UNIT_LABELS[meter_kind];
  return `${formatPriceNumber(price.price_per_unit)} 元/${unit}`;
}

export function formatCny(amount: unknown, { decimal = 4 }: { decimal?: number } = {}): string {
  return typeof amount === 'number' && Number.isFinite(amount) ? amount.toFixed(decimal) : '-';
}

export function usdToCny(
  amount: unknown,
  { rate = 7, decimal }: { rate?: number; decimal?: number } = {},
): string {
  return formatCny(typeof amount === 'number' ? amount * rate : null, { decimal });
}
