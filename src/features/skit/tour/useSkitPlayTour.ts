import { useIsFocused } from 'expo-router';
import { type RefObject, useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { sleep } from '@/shared/util/timing';
import { useNewest } from '@/ui/hooks/useNewest';
import { tour } from '@/ui/overlays/tour/tour';
import type { TourStep } from '@/ui/overlays/tour/useTourStore';

type ViewRef = RefObject<HostInstance | null>;

type SkitPlayTourOptions = {
  /** False if the header lacks some of the buttons that the tour explains. */
  enabled: boolean;
  settingsRef: ViewRef;
  contentScaleRef: ViewRef;
  speechAutoplayRef: ViewRef;
  composerModeRef: ViewRef;
  minichatRef: ViewRef;
  includeMinichatStep: boolean;
  onOpenSettings: () => void;
  onCloseSettings: () => void;
};

const DRAWER_CHECK_MS = 50;
const DRAWER_WAIT_MS = 2000;

/** Starts the tour of the story page, unless it was completed on this device. */
export function useSkitPlayTour(options: SkitPlayTourOptions): void {
  const canRun = useIsFocused() && options.enabled;
  const hasStarted = useRef(false);
  const newest = useNewest(options);

  useEffect(() => {
    if (!canRun || hasStarted.current) return;
    hasStarted.current = true;
    return tour.start({ id: STORAGE_KEYS.TOURS.SKIT_PLAY, steps: listSteps(newest) });
  }, [canRun]);
}

function listSteps(newest: { readonly current: SkitPlayTourOptions }): TourStep[] {
  const options = newest.current;
  const steps: TourStep[] = [
    {
      target: options.settingsRef,
      description: '请点这里打开「设置」',
      side: 'bottom',
      padding: 4,
      delayMs: 450,
      onTargetPress: () => {
        newest.current.onOpenSettings();
        return waitForView(options.contentScaleRef);
      },
    },
    {
      target: options.contentScaleRef,
      description: '在这里可以改「内容尺度」等配置',
      side: 'bottom',
      padding: 8,
      delayMs: 200,
      onLeave: () => newest.current.onCloseSettings(),
    },
    {
      target: options.speechAutoplayRef,
      description: '点这里可开启「自动语音播放」',
      side: 'bottom',
      padding: 4,
    },
    {
      target: options.composerModeRef,
      description: '点这里切换模式，比如控制剧情走向',
      side: 'top',
      padding: 6,
    },
  ];
  if (options.includeMinichatStep) {
    steps.push({
      target: options.minichatRef,
      title: '想纯聊天模式？',
      description: '现默认采用剧本模式（超沉浸式体验），可以点「微聊」找TA',
      side: 'bottom',
      padding: 6,
    });
  }
  return steps;
}

/**
 * Waits for a row of the settings drawer to appear, but only briefly, because the drawer may not
 * contain it.
 */
async function waitForView(view: ViewRef): Promise<void> {
  for (let waited = 0; !view.current && waited < DRAWER_WAIT_MS; waited += DRAWER_CHECK_MS) {
    await sleep(DRAWER_CHECK_MS);
  }
}
