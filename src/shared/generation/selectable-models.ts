import type { LlmModelType } from '@/shared/ai/llm-models';
import type { MediaPromptFrameworkScene } from './habit';
import type {
  GenerateMediaImageParams,
  GenerateMediaKind,
  GenerateMediaVideoParams,
} from './media-prefs';
import type { LlmModelCapabilities } from './model-capabilities';
import type { AiGenerateQuotaEntry } from './quota';

/** An AI model that the user may choose. */
export type SelectableLlmModel = {
  model_row_id: string;
  display_name: string;
  /** Used if the user has chosen no model. If several models are marked, the first one applies. */
  is_default: boolean;
  description: string | null;
  /** The price relative to the base price. */
  sell_price_factor: number | null;
  discount_badge: string | null;
  content_tags: string[] | null;
  capabilities: LlmModelCapabilities | null;
  model_type: LlmModelType;
};

export type PromptFrameworkCatalog = {
  items: { id: string; name: string }[];
  default_id: string;
};

type ConfigOptions<Kind extends GenerateMediaKind, Params> = {
  kind: Kind;
  models: SelectableLlmModel[];
  /** The values that apply to unset parameters. */
  defaults: Required<Params>;
  quota?: AiGenerateQuotaEntry;
  prompt_frameworks_by_scene: Partial<Record<MediaPromptFrameworkScene, PromptFrameworkCatalog>>;
};

export type SkitMediaConfigOptions =
  | ConfigOptions<'image', GenerateMediaImageParams>
  | ConfigOptions<'video', GenerateMediaVideoParams>;
