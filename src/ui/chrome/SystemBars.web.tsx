import type { ColorTone } from '@/shared/color-tone';

export type SystemBarsProps = { tone: ColorTone; isStatusBarHidden?: boolean };

/** A browser has its own. */
export function SystemBars(_: SystemBarsProps) {
  return null;
}
