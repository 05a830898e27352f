import type { ValueOf } from '@/shared/util/types';
import { dialog } from '@/ui/overlays/dialog/dialog';

export const UpdateProgressPhase = {
  Checking: 'checking',
  Downloading: 'downloading',
  ApplyingOta: 'applying_ota',
} as const;
export type UpdateProgressPhase = ValueOf<typeof UpdateProgressPhase>;

const PHASE_TEXTS: Record<UpdateProgressPhase, string> = {
  [UpdateProgressPhase.Checking]: '正在检查更新…',
  [UpdateProgressPhase.Downloading]: '正在下载更新包，请稍候…',
  [UpdateProgressPhase.ApplyingOta]: '正在应用热更新，请稍候…',
};

/** Steps that end within this time show no dialog, because it would only flash. */
const SHOW_DELAY_MS = 300;

let closeShown: (() => void) | undefined;
let timer: ReturnType<typeof setTimeout>;

/** Blocks the app with a dialog while an update is checked, downloaded or applied. */
export function showUpdateProgress(phase: UpdateProgressPhase): void {
  const show = () => {
    closeShown = dialog.show({
      title: '请稍候',
      content: PHASE_TEXTS[phase],
      hideConfirm: true,
      dismissable: false,
      outlivesSession: true,
      onCancel: () => {
        closeShown = undefined;
      },
    });
  };
  clearTimeout(timer);
  if (closeShown) show();
  else timer = setTimeout(show, SHOW_DELAY_MS);
}

/** Closes the progress dialog, unless another dialog has replaced it. */
export function hideUpdateProgress(): void {
  clearTimeout(timer);
  closeShown?.();
}

export async function runWithUpdateProgress<T>(
  phase: UpdateProgressPhase,
  job: () => Promise<T>,
  { enabled = true } = {},
): Promise<T> {
  if (!enabled) return job();
  showUpdateProgress(phase);
  try {
    return await job();
  } finally {
    hideUpdateProgress();
  }
}
