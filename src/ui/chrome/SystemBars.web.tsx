import type { ColorTone } from '@/shared/color-tone';

export type SystemBarsProps = { tone: ColorTone; isStatusBarHidden?: boolean };

/** Renders nothing, because a browser styles its own bars. */
export function SystemBars(_: SystemBarsProps) {
  return null;
}
