import { readClientVersion } from '@/platform/device/appInfo';
import { type OtaIdentity, readLocalOtaIdentity } from '@/platform/updates/otaIdentity';

export function formatClientVersionLine(
  version: string,
  { isEnabled, isEmbeddedLaunch, otaSeq }: OtaIdentity,
): string {
  const update = isEnabled && !isEmbeddedLaunch && otaSeq ? `（OTA.${otaSeq}）` : '';
  return `当前版本: ${version}${update}`;
}

export function useClientVersionLine(): string {
  return formatClientVersionLine(readClientVersion(), readLocalOtaIdentity());
}
