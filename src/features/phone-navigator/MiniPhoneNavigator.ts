import { type Href, router, type SingularOptions } from 'expo-router';
import type { PageRoute } from '@/platform/navigation/routeConfig';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import {
  findMiniPhoneApp,
  isMiniPhoneAppOpenable,
  type MiniPhoneApp,
  MiniPhoneAppKind,
} from './apps';
import { showComingSoon } from './showComingSoon';

/**
 * The URL parameter with the id of the story whose phone is shown. Without it, the phone is the
 * user's own.
 */
export const MINI_PHONE_SKIT_USER_ID_PARAM = 'skit_user_id';

/** Options for `router.push` that keep a double tap from opening a chat or story twice. */
export const ONE_PAGE_PER_SESSION: { dangerouslySingular: SingularOptions } = {
  dangerouslySingular: (_name, { sessionId }) => sessionId?.toString(),
};

const HOME_PATH = '/mini-phone';

type World = { skitUserId?: string };

type ScreenOf<Route> = Route extends `/mini-phone/apps/${string}/${infer Screen}` ? Screen : never;

export class MiniPhoneNavigator {
  static open({ skitUserId }: World = {}): void {
    if (!UNSUPPORT_FEATURES.MINI_PHONE_HOME) router.push(buildHref(HOME_PATH, skitUserId));
  }

  static openApp({
    appId,
    screen,
    params,
    skitUserId,
  }: World & {
    appId: string;
    screen?: ScreenOf<PageRoute>;
    params?: Record<string, string>;
  }): void {
    if (!isMiniPhoneAppOpenable(appId)) return;
    const path = [HOME_PATH, 'apps', appId, screen].filter(Boolean).join('/');
    router.push(buildHref(path as PageRoute, skitUserId, params), ONE_PAGE_PER_SESSION);
  }

  static close(): void {
    routerBackOrReplace();
  }

  static exitToHome({ skitUserId }: World = {}): void {
    if (UNSUPPORT_FEATURES.MINI_PHONE_HOME) MiniPhoneNavigator.close();
    else router.dismissTo(buildHref(HOME_PATH, skitUserId));
  }

  static launch({ appId, name, kind }: MiniPhoneApp, { skitUserId }: World = {}): void {
    if (kind === MiniPhoneAppKind.Open) MiniPhoneNavigator.openApp({ appId, skitUserId });
    else showComingSoon(name);
  }

  static launchById(appId: string, world?: World): void {
    const app = findMiniPhoneApp(appId);
    if (app) MiniPhoneNavigator.launch(app, world);
  }
}

function buildHref(
  pathname: PageRoute,
  skitUserId?: string,
  params?: Record<string, string>,
): Href {
  const allParams = withSkitUserId(params, skitUserId);
  return allParams ? { pathname, params: allParams } : pathname;
}

export function withSkitUserId(
  params: Record<string, string> | undefined,
  skitUserId: string | undefined,
): Record<string, string> | undefined {
  return skitUserId ? { ...params, [MINI_PHONE_SKIT_USER_ID_PARAM]: skitUserId } : params;
}
