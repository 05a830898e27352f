import type { Report } from './world/reports';
import { Users } from './world/users';
import { Verification } from './world/verification';

/** Everything the server knows; it lives in memory and starts afresh with each run. */
export type World = ReturnType<typeof createWorld>;

export function createWorld() {
  return {
    users: new Users(),
    verification: new Verification(),
    works: [] as unknown[],
    reports: [] as Report[],
    trackedEvents: [] as object[],
  };
}
