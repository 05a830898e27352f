import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES, STORAGE_KEYS } from '@/platform/storage/storageKeys';

const isSet = async (key: string) =>
  (await AppStorage.getItem(key).catch(() => null)) === String(true);
const set = (key: string) => AppStorage.setItem(key, String(true)).catch(console.debug);

export const hasReadDivinationGuide = () => isSet(STORAGE_KEYS.HAS_READ_DIVINATION_GUIDE);
export const markDivinationGuideAsRead = () => set(STORAGE_KEYS.HAS_READ_DIVINATION_GUIDE);

/**
 * Whether the screen has already rejected a long enough hold at random. It does so at most once.
 */
export const hasShownRandomWarning = (screen = 'default') =>
  isSet(`${STORAGE_KEY_PREFIXES.HAS_SHOWN_RANDOM_WARNING}${screen}`);
export const markRandomWarningAsShown = (screen = 'default') =>
  set(`${STORAGE_KEY_PREFIXES.HAS_SHOWN_RANDOM_WARNING}${screen}`);
