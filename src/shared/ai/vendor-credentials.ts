import { isTrimmedEmpty } from '@/shared/util/text';

export const LLM_VENDOR_CREDENTIAL_KEYS = [
  'api_key',
  'speech_api_key',
  'access_key_id',
  'secret_key',
  'app_id',
  'workspace_id',
  'region',
] as const;
type LlmVendorCredentialKey = (typeof LLM_VENDOR_CREDENTIAL_KEYS)[number];

export type LlmVendorCredentials = Partial<Record<LlmVendorCredentialKey, string | null>>;

const SPEECH_KEYS: readonly LlmVendorCredentialKey[] = [
  'speech_api_key',
  'access_key_id',
  'secret_key',
  'app_id',
  'workspace_id',
];

/** Returns which credentials are set, never their values. */
export function buildLlmVendorCredentialFlags(
  credentials: LlmVendorCredentials,
): Record<LlmVendorCredentialKey, boolean> {
  const flags = LLM_VENDOR_CREDENTIAL_KEYS.map((key) => [key, !isTrimmedEmpty(credentials[key])]);
  return Object.fromEntries(flags);
}

export function hasLlmVendorSpeechCredentials(credentials: LlmVendorCredentials): boolean {
  return SPEECH_KEYS.some((key) => !isTrimmedEmpty(credentials[key]));
}
