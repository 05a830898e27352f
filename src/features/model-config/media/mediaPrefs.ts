import {
  type GenerateMediaKindPrefs,
  reconcileGenerateMediaKindPrefs,
} from '@/shared/generation/media-prefs';
import type { SkitMediaConfigOptions } from '@/shared/generation/selectable-models';
import { presentFields } from '@/shared/util/present-fields';
import { findModels } from '../sections/findModels';

/** Replaces a model that is no longer offered, and parameters that the model doesn't allow. */
export function fitMediaPrefs(
  prefs: GenerateMediaKindPrefs,
  { kind, models, defaults }: SkitMediaConfigOptions,
): GenerateMediaKindPrefs {
  const { chosen, defaultModel } = findModels(models, prefs.model_row_id);
  const prefsWithOfferedModel = { ...prefs, model_row_id: chosen?.model_row_id ?? '' };
  const capabilities = (chosen ?? defaultModel)?.capabilities ?? null;
  try {
    return reconcileGenerateMediaKindPrefs({
      kind,
      prefs: prefsWithOfferedModel,
      capabilities,
      productDefaults: defaults,
    });
  } catch {
    // The model supports none of the resolutions, or none of the durations, that the app offers.
    const video_params = { ...prefs.video_params, resolution: undefined, duration: undefined };
    return { ...prefsWithOfferedModel, video_params: presentFields(video_params) };
  }
}

export function isSameMediaPrefs(a: GenerateMediaKindPrefs, b: GenerateMediaKindPrefs): boolean {
  const [image, otherImage] = [a.image_params, b.image_params];
  const [video, otherVideo] = [a.video_params, b.video_params];
  return (
    a.model_row_id === b.model_row_id &&
    image.resolution === otherImage.resolution &&
    image.ratio === otherImage.ratio &&
    video.resolution === otherVideo.resolution &&
    video.ratio === otherVideo.ratio &&
    video.duration === otherVideo.duration &&
    video.generate_audio === otherVideo.generate_audio &&
    video.enable_character_voice === otherVideo.enable_character_voice
  );
}
