import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { presentFields } from '@/shared/util/present-fields';
import {
  toBooleanOrUndefined,
  toPlainObjectOrUndefined,
  toPositiveIntegerOrNull,
  toTrimmedStringOrUndefined,
} from '@/shared/util/values';
import {
  DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS,
  DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
  GENERATE_MEDIA_IMAGE_RATIO_OPTIONS,
  GENERATE_MEDIA_IMAGE_RESOLUTION_OPTIONS,
  GENERATE_MEDIA_VIDEO_DURATION_OPTIONS,
  GENERATE_MEDIA_VIDEO_RATIO_OPTIONS,
  GENERATE_MEDIA_VIDEO_RESOLUTION_OPTIONS,
  type GenerateMediaAspectRatio,
  type LlmImageResolution,
  type LlmVideoResolution,
  llmVideoUsesCharacterVoice,
  parseGenerateMediaAspectRatio,
  parseLlmImageResolution,
  parseLlmVideoResolution,
} from './media-params';
import type { LlmModelCapabilities } from './model-capabilities';

export type GenerateMediaImageParams = {
  resolution?: LlmImageResolution;
  ratio?: GenerateMediaAspectRatio;
};

export type GenerateMediaVideoParams = {
  resolution?: LlmVideoResolution;
  ratio?: GenerateMediaAspectRatio;
  duration?: number;
  generate_audio?: boolean;
  enable_character_voice?: boolean;
};

/**
 * The preferences for images or for videos. Both kinds have both fields, but image generation uses
 * only `image_params`, and video generation only `video_params`.
 */
export type GenerateMediaKindPrefs = {
  model_row_id: string;
  image_params: GenerateMediaImageParams;
  video_params: GenerateMediaVideoParams;
};

export type GenerateMediaPrefs = { image: GenerateMediaKindPrefs; video: GenerateMediaKindPrefs };

export type GenerateMediaParamOptions = {
  image_resolutions: LlmImageResolution[];
  video_resolutions: LlmVideoResolution[];
  ratios: GenerateMediaAspectRatio[];
  durations: number[];
};

export type GenerateMediaKind = typeof AiGenerateMediaKind.Image | typeof AiGenerateMediaKind.Video;

export type GenerateMediaProductDefaults =
  Required<GenerateMediaImageParams> | Required<GenerateMediaVideoParams>;

function normalizeImageParams(value: unknown): GenerateMediaImageParams {
  const stored = toPlainObjectOrUndefined(value);
  return presentFields({
    resolution: parseLlmImageResolution(stored?.resolution) ?? undefined,
    ratio: parseGenerateMediaAspectRatio(stored?.ratio) ?? undefined,
  });
}

function normalizeVideoParams(value: unknown): GenerateMediaVideoParams {
  const stored = toPlainObjectOrUndefined(value);
  return presentFields({
    resolution: parseLlmVideoResolution(stored?.resolution) ?? undefined,
    ratio: parseGenerateMediaAspectRatio(stored?.ratio) ?? undefined,
    duration: toPositiveIntegerOrNull(stored?.duration) ?? undefined,
    generate_audio: toBooleanOrUndefined(stored?.generate_audio),
    enable_character_voice: toBooleanOrUndefined(stored?.enable_character_voice),
  });
}

function normalizeKindPrefs(value: unknown): GenerateMediaKindPrefs {
  const stored = toPlainObjectOrUndefined(value);
  return {
    model_row_id: toTrimmedStringOrUndefined(stored?.model_row_id) ?? '',
    image_params: normalizeImageParams(stored?.image_params),
    video_params: normalizeVideoParams(stored?.video_params),
  };
}

export function normalizeGenerateMediaPrefs(value: unknown): GenerateMediaPrefs {
  const stored = toPlainObjectOrUndefined(value);
  return { image: normalizeKindPrefs(stored?.image), video: normalizeKindPrefs(stored?.video) };
}

function intersectList<T>(offered: readonly T[], supported: readonly T[] | undefined): T[] {
  return offered.filter((option) => !supported?.length || supported.includes(option));
}

function intersectDurations(range: { min: number; max: number } | undefined): number[] {
  return GENERATE_MEDIA_VIDEO_DURATION_OPTIONS.filter(
    (seconds) => !range || (seconds >= range.min && seconds <= range.max),
  );
}

export function resolveGenerateMediaParamOptions({
  kind,
  capabilities,
}: {
  kind: GenerateMediaKind;
  capabilities: LlmModelCapabilities | null;
}): GenerateMediaParamOptions {
  if (kind === AiGenerateMediaKind.Image) {
    return {
      image_resolutions: intersectList(
        GENERATE_MEDIA_IMAGE_RESOLUTION_OPTIONS,
        capabilities?.image?.resolutions,
      ),
      video_resolutions: [],
      ratios: [...GENERATE_MEDIA_IMAGE_RATIO_OPTIONS],
      durations: [],
    };
  }
  return {
    image_resolutions: [],
    video_resolutions: intersectList(
      GENERATE_MEDIA_VIDEO_RESOLUTION_OPTIONS,
      capabilities?.video?.resolutions,
    ),
    ratios: [...GENERATE_MEDIA_VIDEO_RATIO_OPTIONS],
    durations: intersectDurations(capabilities?.video?.duration_seconds),
  };
}

/**
 * Returns the current value if it is allowed. Otherwise returns undefined, which stands for the
 * product default, or the first allowed option if the default isn't allowed either.
 */
function reconcileOptionalParam<T>(
  current: T | null | undefined,
  productDefault: unknown,
  allowed: readonly T[],
): T | undefined {
  const [first] = allowed;
  if (first === undefined) throw new Error('模型可选参数档为空，请检查 Catalog capabilities');
  const kept = allowed.find((option) => option === current);
  if (kept !== undefined) return kept;
  return allowed.some((option) => option === productDefault) ? undefined : first;
}

/** Throws an error if the model supports none of the offered values of a parameter. */
export function reconcileGenerateMediaKindPrefs({
  kind,
  prefs,
  capabilities,
  productDefaults,
}: {
  kind: GenerateMediaKind;
  prefs: GenerateMediaKindPrefs;
  capabilities: LlmModelCapabilities | null;
  productDefaults: GenerateMediaProductDefaults;
}): GenerateMediaKindPrefs {
  const options = resolveGenerateMediaParamOptions({ kind, capabilities });
  const { resolution, ratio } = productDefaults;
  const { image_params: image, video_params: video } = prefs;
  if (kind === AiGenerateMediaKind.Image) {
    const image_params = presentFields({
      ...image,
      resolution: reconcileOptionalParam(image.resolution, resolution, options.image_resolutions),
      ratio: reconcileOptionalParam(image.ratio, ratio, options.ratios),
    });
    return { ...prefs, image_params };
  }
  const duration = 'duration' in productDefaults ? productDefaults.duration : undefined;
  const video_params = presentFields({
    ...video,
    resolution: reconcileOptionalParam(video.resolution, resolution, options.video_resolutions),
    ratio: reconcileOptionalParam(video.ratio, ratio, options.ratios),
    duration: reconcileOptionalParam(video.duration, duration, options.durations),
  });
  return { ...prefs, video_params };
}

/**
 * Keeps an explicit value even if the model doesn't support it, so that
 * `assertGenerateMediaParamsWithinLimits` can report it.
 */
function resolveEffectiveParam<T>(
  explicit: T | null | undefined,
  productDefault: T,
  allowed: readonly T[],
): T {
  return explicit ?? reconcileOptionalParam(undefined, productDefault, allowed) ?? productDefault;
}

export function resolveEffectiveGenerateMediaImageParams(
  partial: GenerateMediaImageParams | null | undefined,
  capabilities: LlmModelCapabilities | null,
): Required<GenerateMediaImageParams> {
  const defaults = DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS;
  const options = resolveGenerateMediaParamOptions({
    kind: AiGenerateMediaKind.Image,
    capabilities,
  });
  return {
    resolution: resolveEffectiveParam(
      partial?.resolution,
      defaults.resolution,
      options.image_resolutions,
    ),
    ratio: resolveEffectiveParam(partial?.ratio, defaults.ratio, options.ratios),
  };
}

export function resolveEffectiveGenerateMediaVideoParams(
  partial: GenerateMediaVideoParams | null | undefined,
  capabilities: LlmModelCapabilities | null,
): Required<GenerateMediaVideoParams> {
  const defaults = DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS;
  const options = resolveGenerateMediaParamOptions({
    kind: AiGenerateMediaKind.Video,
    capabilities,
  });
  return {
    resolution: resolveEffectiveParam(
      partial?.resolution,
      defaults.resolution,
      options.video_resolutions,
    ),
    ratio: resolveEffectiveParam(partial?.ratio, defaults.ratio, options.ratios),
    duration: resolveEffectiveParam(partial?.duration, defaults.duration, options.durations),
    generate_audio: partial?.generate_audio ?? defaults.generate_audio,
    enable_character_voice: llmVideoUsesCharacterVoice(
      capabilities,
      partial?.enable_character_voice,
    ),
  };
}

function assertOffered(
  name: string,
  value: string | number | undefined,
  offered: readonly (string | number)[],
  unit = '',
): void {
  if (value === undefined || offered.includes(value)) return;
  throw new Error(`${name}无效：${value}（可选：${offered.join('、')}${unit}）`);
}

function assertSupported(
  name: string,
  value: string | undefined,
  supported: readonly string[] | undefined,
): void {
  if (value === undefined || !supported?.length || supported.includes(value)) return;
  throw new Error(`当前模型不支持${name} ${value}（可选：${supported.join('、')}）`);
}

/** `ratio` and `duration` apply to videos. */
export function assertGenerateMediaParamsWithinLimits({
  capabilities,
  image_resolution,
  image_ratio,
  video_resolution,
  ratio,
  duration,
}: {
  capabilities: LlmModelCapabilities | null;
  image_resolution?: string;
  image_ratio?: string;
  video_resolution?: string;
  ratio?: string;
  duration?: number;
}): void {
  assertOffered('生图分辨率', image_resolution, GENERATE_MEDIA_IMAGE_RESOLUTION_OPTIONS);
  assertOffered('生图比例', image_ratio, GENERATE_MEDIA_IMAGE_RATIO_OPTIONS);
  assertOffered('视频分辨率', video_resolution, GENERATE_MEDIA_VIDEO_RESOLUTION_OPTIONS);
  assertOffered('视频比例', ratio, GENERATE_MEDIA_VIDEO_RATIO_OPTIONS);
  assertOffered('视频时长', duration, GENERATE_MEDIA_VIDEO_DURATION_OPTIONS, ' 秒');
  assertSupported('生图分辨率', image_resolution, capabilities?.image?.resolutions);
  assertSupported('视频分辨率', video_resolution, capabilities?.video?.resolutions);
  const range = capabilities?.video?.duration_seconds;
  if (range && duration !== undefined && (duration < range.min || duration > range.max)) {
    throw new Error(`当前模型支持视频时长 ${range.min}–${range.max} 秒，收到 ${duration} 秒`);
  }
}
