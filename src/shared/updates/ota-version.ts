import { trimText } from '@/shared/util/text';

/** Labels an over-the-air update with its app version and its number on the channel. */
export function formatOtaLabel(targetAppVersion: string, seq: number): string {
  return `${targetAppVersion}-ota.${seq}`;
}

export function parseOtaLabelVersion(label: string | null | undefined): string | null {
  return /^(.+)-ota\.\d+$/.exec(trimText(label))?.[1] ?? null;
}

/** An update runs only in the app version that it was built for. */
export function isOtaCompatibleWithAppVersion(
  update: { targetAppVersion: string } | null | undefined,
  appVersion: string | null | undefined,
): boolean {
  const target = trimText(update?.targetAppVersion);
  return target !== '' && target === trimText(appVersion);
}
