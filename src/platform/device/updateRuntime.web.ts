import type { UpdateRuntime } from '@/platform/updates/UpdateRuntime';

/** Null, because a browser loads the newest script with each reload of the page. */
export const updateRuntime: UpdateRuntime | null = null;

export function readRuntimeVersion(): string | null {
  return null;
}
