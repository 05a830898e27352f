import {
  DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS,
  DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
} from './media-params';
import {
  assertGenerateMediaParamsWithinLimits,
  type GenerateMediaImageParams,
  type GenerateMediaVideoParams,
  normalizeGenerateMediaPrefs,
  reconcileGenerateMediaKindPrefs,
  resolveEffectiveGenerateMediaImageParams,
  resolveEffectiveGenerateMediaVideoParams,
  resolveGenerateMediaParamOptions,
} from './media-prefs';
import type { LlmModelCapabilities } from './model-capabilities';

const NO_CHOICE = '模型可选参数档为空，请检查 Catalog capabilities';

const emptyPrefs = { model_row_id: '', image_params: {}, video_params: {} };

test('keeps only known fields and values of stored preferences', () => {
  const image = {
    model_row_id: ' img01 ',
    image_params: { resolution: '2k', ratio: ' 3:4 ', seed: 7 },
  };
  const video = {
    video_params: {
      resolution: '1080P',
      ratio: '1:1',
      duration: '10',
      generate_audio: 'true',
      enable_character_voice: false,
    },
  };
  expect(normalizeGenerateMediaPrefs({ image, video })).toStrictEqual({
    image: {
      ...emptyPrefs,
      model_row_id: 'img01',
      image_params: { resolution: '2K', ratio: '3:4' },
    },
    video: {
      ...emptyPrefs,
      video_params: {
        resolution: '1080P',
        ratio: '1:1',
        duration: 10,
        enable_character_voice: false,
      },
    },
  });
  expect(normalizeGenerateMediaPrefs([])).toStrictEqual({ image: emptyPrefs, video: emptyPrefs });
});

test.each([7.5, 0, 'abc', null])('drops a stored duration of %p', (duration) => {
  const { video } = normalizeGenerateMediaPrefs({ video: { video_params: { duration } } });
  expect(video.video_params).toStrictEqual({});
});

test('offers the product options that the model supports, in product order', () => {
  const capabilities: LlmModelCapabilities = {
    image: { resolutions: ['3K', '1K'] },
    video: { resolutions: ['4K', '720P'], duration_seconds: { min: 1, max: 12 } },
  };
  expect(resolveGenerateMediaParamOptions({ kind: 'image', capabilities })).toEqual({
    image_resolutions: ['1K', '3K'],
    video_resolutions: [],
    ratios: ['9:16', '16:9', '1:1', '3:4', '4:3'],
    durations: [],
  });
  expect(resolveGenerateMediaParamOptions({ kind: 'video', capabilities })).toEqual({
    image_resolutions: [],
    video_resolutions: ['720P'],
    ratios: ['9:16', '16:9'],
    durations: [5, 10],
  });
});

const reconcileVideo = (
  video_params: GenerateMediaVideoParams,
  capabilities: LlmModelCapabilities | null,
) =>
  reconcileGenerateMediaKindPrefs({
    kind: 'video',
    prefs: { ...emptyPrefs, video_params },
    capabilities,
    productDefaults: DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
  }).video_params;

test.each<
  [string, GenerateMediaVideoParams, LlmModelCapabilities | null, GenerateMediaVideoParams]
>([
  ['an offered value stays, even if it is the default', { duration: 5 }, null, { duration: 5 }],
  ['an unsupported value is replaced by the default', { ratio: '1:1', duration: 7 }, null, {}],
  [
    'an unsupported default is replaced by the first supported value',
    { generate_audio: false },
    { video: { resolutions: ['720P'], duration_seconds: { min: 8, max: 20 } } },
    { resolution: '720P', duration: 10, generate_audio: false },
  ],
])('reconciles preferences: %s', (_, params, capabilities, reconciled) => {
  expect(reconcileVideo(params, capabilities)).toStrictEqual(reconciled);
});

test('reconciling image preferences keeps the video parameters', () => {
  const prefs = {
    model_row_id: 'img01',
    image_params: { resolution: '3K', ratio: '4:3' } as const,
    video_params: { duration: 7 },
  };
  const reconciled = reconcileGenerateMediaKindPrefs({
    kind: 'image',
    prefs,
    capabilities: { image: { resolutions: ['2K'] } },
    productDefaults: DEFAULT_GENERATE_MEDIA_IMAGE_PARAMS,
  });
  expect(reconciled).toStrictEqual({ ...prefs, image_params: { resolution: '2K', ratio: '4:3' } });
});

test.each<LlmModelCapabilities>([
  { video: { resolutions: ['1080P'] } },
  { video: { duration_seconds: { min: 7, max: 9 } } },
])('rejects a model that supports no offered resolution or duration: %j', (capabilities) => {
  expect(() => reconcileVideo({}, capabilities)).toThrow(NO_CHOICE);
  expect(() => resolveEffectiveGenerateMediaVideoParams(null, capabilities)).toThrow(NO_CHOICE);
});

test('fills in all effective parameters', () => {
  const capabilities = { video: { supports_reference_audio: true } };
  const chosen = { enable_character_voice: true, generate_audio: false };
  expect(resolveEffectiveGenerateMediaVideoParams(null, capabilities)).toEqual(
    DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
  );
  expect(resolveEffectiveGenerateMediaVideoParams(chosen, null)).toEqual({
    ...DEFAULT_GENERATE_MEDIA_VIDEO_PARAMS,
    generate_audio: false,
    enable_character_voice: false,
  });
  expect(
    resolveEffectiveGenerateMediaImageParams({}, { image: { resolutions: ['2K', '3K'] } }),
  ).toEqual({ resolution: '2K', ratio: '9:16' });
});

test('the limit check reports an explicit value that the model does not support', () => {
  const capabilities: LlmModelCapabilities = { image: { resolutions: ['1K'] } };
  const explicit: GenerateMediaImageParams = { resolution: '3K' };
  const { resolution } = resolveEffectiveGenerateMediaImageParams(explicit, capabilities);
  expect(resolution).toBe('3K');
  expect(() =>
    assertGenerateMediaParamsWithinLimits({ capabilities, image_resolution: resolution }),
  ).toThrow('当前模型不支持生图分辨率 3K（可选：1K）');
});

const model: LlmModelCapabilities = {
  video: { resolutions: ['720P', '1080P'], duration_seconds: { min: 5, max: 12 } },
};

test.each([
  [null, { image_resolution: '4K' }, '生图分辨率无效：4K（可选：1K、2K、3K）'],
  [null, { image_ratio: '2:1' }, '生图比例无效：2:1（可选：9:16、16:9、1:1、3:4、4:3）'],
  [model, { video_resolution: '1080P' }, '视频分辨率无效：1080P（可选：480P、720P）'],
  [model, { ratio: '1:1', duration: 1 }, '视频比例无效：1:1（可选：9:16、16:9）'],
  [null, { duration: 12 }, '视频时长无效：12（可选：5、10、15、20、25、30 秒）'],
  [model, { video_resolution: '480P' }, '当前模型不支持视频分辨率 480P（可选：720P、1080P）'],
  [model, { duration: 15 }, '当前模型支持视频时长 5–12 秒，收到 15 秒'],
])('the limits of %j reject %j', (capabilities, params, message) => {
  expect(() => assertGenerateMediaParamsWithinLimits({ capabilities, ...params })).toThrow(
    new Error(message),
  );
});
