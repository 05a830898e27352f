import { updateRuntime } from '@/platform/device/updateRuntime';
import { ClientRequestHeader } from '@/shared/config/client-identity';

export type OtaIdentity = {
  updateId: string | null;
  channel: string | null;
  /** The update's number in its channel. */
  otaSeq: unknown;
  isEmbeddedLaunch: boolean;
  isEnabled: boolean;
};

/** Updates that were refused during this run of the app. The server doesn't offer them again. */
const refusedUpdateIds = new Set<string>();

export function readLocalOtaIdentity(): OtaIdentity {
  const running = updateRuntime?.running;
  return {
    updateId: running?.id ?? null,
    channel: running?.channel ?? null,
    otaSeq: running?.extra.ota_seq ?? null,
    isEmbeddedLaunch: running?.isEmbedded ?? true,
    isEnabled: running !== undefined,
  };
}

export function refuseOtaTarget(updateId: string): void {
  refusedUpdateIds.add(updateId);
}

export function shouldSkipOtaTarget(updateId: string | null | undefined): boolean {
  return !!updateId && refusedUpdateIds.has(updateId);
}

export function getOtaRequestHeaders(): Record<string, string> {
  const { updateId, channel } = readLocalOtaIdentity();
  return {
    ...(updateId && { [ClientRequestHeader.OtaUpdateId]: updateId }),
    ...(channel && { [ClientRequestHeader.OtaChannel]: channel }),
    ...(refusedUpdateIds.size > 0 && {
      [ClientRequestHeader.OtaSkippedUpdateId]: [...refusedUpdateIds].join(','),
    }),
  };
}
