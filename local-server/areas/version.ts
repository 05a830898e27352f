import { Hono } from 'hono';
import { ClientRequestHeader } from '@/shared/config/client-identity';
import {
  CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS,
  ClientUpdate,
  type VersionCheckAnswer,
} from '@/shared/updates/client-update';
import { packagePath } from '../packages';
import { reply } from '../reply';
import type { Release, World } from '../world';

export function versionRoutes({ releases }: World) {
  return new Hono().get('/version', (c) => {
    const { checkIntervalMs = CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS, ...published } =
      releases.get();
    const { apkTargetVersion } = published;
    const update = ClientUpdate.resolvePlan({
      platform: c.req.header(ClientRequestHeader.ClientPlatform),
      currentVersion: c.req.header(ClientRequestHeader.AppVersion) ?? '',
      localOtaUpdateId: c.req.header(ClientRequestHeader.OtaUpdateId),
      otaChannel: c.req.header(ClientRequestHeader.OtaChannel),
      skippedOtaUpdateId: c.req.header(ClientRequestHeader.OtaSkippedUpdateId),
      apkUrl: apkTargetVersion && new URL(packagePath(apkTargetVersion), c.req.url).href,
      ...published,
    });
    return reply(c, { update, checkIntervalMs } satisfies VersionCheckAnswer);
  });
}

export function versionControl({ releases }: World) {
  return (
    new Hono()
      /**
       * Publishes an update, such as `{deployVersion: "1.1.0"}`. Clients find it at their next
       * check. With `platform: "android"`, a browser gets the same update as a phone.
       */
      .post('/release', async (c) => {
        releases.set(await c.req.json<Release>());
        return reply(c);
      })
      .delete('/release', (c) => {
        releases.set(undefined);
        return reply(c);
      })
  );
}
