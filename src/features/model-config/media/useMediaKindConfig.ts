import { useEffect } from 'react';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { llmVideoSupportsReferenceAudio } from '@/shared/generation/media-params';
import {
  type GenerateMediaKind,
  type GenerateMediaKindPrefs,
  resolveGenerateMediaParamOptions,
} from '@/shared/generation/media-prefs';
import type { AiGenerateQuotaEntry } from '@/shared/generation/quota';
import { useNewest } from '@/ui/hooks/useNewest';
import { message } from '@/ui/overlays/toast/message';
import { findModels } from '../sections/findModels';
import { fitMediaPrefs, isSameMediaPrefs } from './mediaPrefs';
import { useMediaConfigOptions } from './useMediaConfigOptions';

/** The preferences for one kind of media, and their setter. */
export type MediaPrefsEditing = {
  prefs: GenerateMediaKindPrefs;
  onChange: (prefs: GenerateMediaKindPrefs) => void;
};

/** Loads the options for one kind of media, and adapts the preferences to them. */
export function useMediaKindConfig({
  kind,
  prefs,
  onChange,
}: MediaPrefsEditing & { kind: GenerateMediaKind }) {
  const {
    data: options,
    isLoading,
    isFetchedAfterMount,
    isLoadingError,
    refetch,
  } = useMediaConfigOptions(kind);
  const newest = useNewest({ prefs, onChange });

  useEffect(() => {
    // Waits for current options, because cached ones may lack a model that is offered now.
    if (!options || !isFetchedAfterMount) return;
    const fitting = fitMediaPrefs(newest.current.prefs, options);
    if (!isSameMediaPrefs(fitting, newest.current.prefs)) newest.current.onChange(fitting);
  }, [options, isFetchedAfterMount, prefs.model_row_id]);

  const handleChangeModelRowId = (model_row_id: string) => {
    if (!options) return message.error('配置默认参数尚未加载');
    onChange(fitMediaPrefs({ ...prefs, model_row_id }, options));
  };

  const models = options?.models ?? [];
  const { chosen, defaultModel } = findModels(models, prefs.model_row_id);
  const capabilities = (chosen ?? defaultModel)?.capabilities ?? null;
  return {
    models,
    loading: isLoading,
    onRetry: isLoadingError ? refetch : undefined,
    quotaHint: formatQuotaHint(options?.quota),
    handleChangeModelRowId,
    paramOptions: resolveGenerateMediaParamOptions({ kind, capabilities }),
    imageDefaults: options?.kind === AiGenerateMediaKind.Image ? options.defaults : undefined,
    videoDefaults: options?.kind === AiGenerateMediaKind.Video ? options.defaults : undefined,
    characterVoiceAvailable:
      kind === AiGenerateMediaKind.Video && llmVideoSupportsReferenceAudio(capabilities),
  };
}

function formatQuotaHint(quota: AiGenerateQuotaEntry | undefined): string | undefined {
  if (!quota) return undefined;
  return quota.can_use_free ? `免费剩余 ${quota.remaining} 次` : '免费次数已用完';
}
