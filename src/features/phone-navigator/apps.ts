import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';
import type { MaterialIconName } from '@/ui/controls/Icon';

export const MiniPhoneAppKind = {
  Open: 'open',
  /** Not available yet. A tap only shows a notice. */
  Soon: 'soon',
} as const;
export type MiniPhoneAppKind = ValueOf<typeof MiniPhoneAppKind>;

export type MiniPhoneApp = {
  /** Also the app's path segment. */
  appId: string;
  name: string;
  icon: MaterialIconName;
  color: string;
  /** Defaults to `Soon`. */
  kind?: MiniPhoneAppKind;
  /** A fixed unread count for an app without a real one. */
  badge?: number;
};

const APPS: MiniPhoneApp[] = [
  {
    appId: 'minichat',
    name: '微聊',
    icon: 'message-star',
    color: '#34C759',
    kind: MiniPhoneAppKind.Open,
  },
  soon('phone', '电话', 'phone', '#34C759'),
  soon('settings', '设置', 'cog', '#8E8E93'),
  soon('inspiration', '灵感', 'lightbulb-on', '#FFD60A'),
  soon('lumo_guide', 'Lumo指南', 'book-open-page-variant', '#FF2D55'),
  soon('wallet', '钱包', 'wallet', '#A2845E'),
  soon('shop', 'Lumo购物', 'shopping', '#FF2D55'),
  soon('calendar', '小月历', 'flower', '#FF375F'),
  soon('memory_book', '纪念回忆', 'book-heart', '#FF3B30'),
  soon('alt_account', '小号', 'account-switch', '#5AC8FA'),
  soon('ta_memory', 'Ta的记忆', 'crystal-ball', '#AF52DE'),
  soon('forum', '论坛', 'account-group', '#007AFF'),
  { ...soon('app_store', '应用商店', 'apps', '#5856D6'), badge: 19 },
  soon('theme_store', '主题商店', 'palette', '#FF9500'),
  soon('whisper', '密语', 'chat-processing', '#30D158'),
];

function soon(appId: string, name: string, icon: MaterialIconName, color: string): MiniPhoneApp {
  return { appId, name, icon, color, kind: MiniPhoneAppKind.Soon };
}

export const MINI_PHONE_APP_BY_ID: Readonly<Record<string, MiniPhoneApp>> = Object.fromEntries(
  APPS.map((app) => [app.appId, app]),
);

/** Shown beside the music widget on the home screen. */
export const MINI_PHONE_HOME_SIDE_APP_IDS = ['inspiration', 'lumo_guide', 'wallet', 'shop'];
export const MINI_PHONE_HOME_GRID_APP_IDS = [
  'calendar',
  'memory_book',
  'alt_account',
  'ta_memory',
  'forum',
  'app_store',
  'theme_store',
];
export const MINI_PHONE_DOCK_APP_IDS = ['phone', 'minichat', 'whisper', 'settings'];

export function findMiniPhoneApp(appId: string): MiniPhoneApp | null {
  return ownValue(MINI_PHONE_APP_BY_ID, appId) ?? null;
}

export function isMiniPhoneAppOpenable(appId: string): boolean {
  return findMiniPhoneApp(appId)?.kind === MiniPhoneAppKind.Open;
}

export function resolveMiniPhoneApps(appIds: readonly string[]): MiniPhoneApp[] {
  return appIds.flatMap((appId) => findMiniPhoneApp(appId) ?? []);
}
