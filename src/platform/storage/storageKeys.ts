import type { UserId } from '@/shared/account/session';

/** Keys and parts of keys. Entries whose key isn't allowed below are deleted at the next write. */
export const STORAGE_KEYS = {
  AUTH_DATA: 'authData',
  LAST_DIVINATION_QUESTION: 'lastDivinationQuestion',
  CHAT_HISTORY: 'chat_history',
  CHAT_STATE_PREFIX: 'chat',
  CREATION_WORKBENCH_FOOTER_COLLAPSED: 'creation_workbench_footer_collapsed',
  SKIT_SECTION_MEDIA_GENERATE_INTRO_ACKED: 'skitSectionMediaGenerateIntroAcked',
  AUTH_LAST_PHONE: 'auth_last_phone',
  EARNINGS_WITHDRAW_LAST_CONTACT: 'earnings_withdraw_last_contact',
  HAS_READ_DIVINATION_GUIDE: 'hasReadDivinationGuide',
  HAS_SHOWN_RANDOM_WARNING: 'hasShownRandomWarning',
  READ_ANNOUNCEMENT_IDS: 'readAnnouncementIds',
  SHOWN_SYSTEM_NOTIFICATION_IDS: 'shownSystemNotificationIds',
  SHOWN_FORK_UPGRADE_TARGET_IDS: 'shownForkUpgradeTargetIds',
  SESSION_RUNTIME: 'session_runtime',
  TOURS: { FORK_CUSTOM_EDIT: 'fork_custom_edit_tour_v2', SKIT_PLAY: 'skit_play_tour_v3' },
  PUSH_TOKEN_INSTALLATION_ID: 'pushToken:installationId',
  PUSH_PERMISSION_ASKED: 'pushToken:permissionAsked',
  ANALYTICS_ANONYMOUS_ID: 'analytics:anonymousId',
  ANALYTICS_FIRST_OPEN: 'analytics:firstOpen',
  APP_FIRST_OPEN_AT: 'app:firstOpenAt',
  DEV_API_SERVER_ENV_OVERRIDE: 'dev_api_server_env_override',
} as const;

/** Prefixes of keys with a variable part, such as a user's id. */
export const STORAGE_KEY_PREFIXES = {
  HAS_SHOWN_RANDOM_WARNING: `${STORAGE_KEYS.HAS_SHOWN_RANDOM_WARNING}_`,
  PUSH_TOKEN_LAST_UPLOADED: 'pushToken:lastUploaded:',
  THROTTLED_APP_TASK: 'throttled_app_task:',
  TOUR_GUIDE: '@tour_guide:',
  UNSENT_MESSAGE: 'unsentMessage:',
  UNSAVED_WORK: 'unsavedWork:',
} as const;

// Leaves out three entries that are only parts of keys.
const { TOURS, CHAT_STATE_PREFIX, HAS_SHOWN_RANDOM_WARNING, ...EXACT_KEYS } = STORAGE_KEYS;

export const EXACT_ALLOWED_STORAGE_KEYS: ReadonlySet<string> = new Set(Object.values(EXACT_KEYS));

export function isAllowedAppStorageKey(key: string): boolean {
  return (
    EXACT_ALLOWED_STORAGE_KEYS.has(key) ||
    Object.values(STORAGE_KEY_PREFIXES).some((prefix) => key.startsWith(prefix))
  );
}

/** Whether an entry belongs to this user and is deleted with the account. */
export function belongsToUser(key: string, userId: UserId | undefined): boolean {
  // The key has the form "unsavedWork:name:userId:place".
  if (key.startsWith(STORAGE_KEY_PREFIXES.UNSAVED_WORK)) return key.split(':')[2] === `${userId}`;
  return [
    STORAGE_KEYS.LAST_DIVINATION_QUESTION,
    STORAGE_KEYS.AUTH_LAST_PHONE,
    STORAGE_KEYS.EARNINGS_WITHDRAW_LAST_CONTACT,
    `${STORAGE_KEY_PREFIXES.UNSENT_MESSAGE}${userId}:`,
  ].some((start) => key.startsWith(start));
}

/** Returns the key of one conversation inside the record stored under `CHAT_HISTORY`. */
export function getChatStorageKey(
  currentUserId: string | number,
  otherUserId: string | number,
): string {
  return [STORAGE_KEYS.CHAT_STATE_PREFIX, currentUserId, otherUserId].join('::');
}
