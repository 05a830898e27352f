import { Hono } from 'hono';
import { ClientRequestHeader } from '@/shared/config/client-identity';
import {
  CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS,
  ClientUpdate,
} from '@/shared/updates/client-update';
import { reply } from '../reply';

/** Nothing newer has been published here than what the client runs. */
export function versionRoutes() {
  return new Hono().get('/version', (c) => {
    const update = ClientUpdate.resolvePlan({
      platform: c.req.header(ClientRequestHeader.ClientPlatform),
      currentVersion: c.req.header(ClientRequestHeader.AppVersion) ?? '',
    });
    return reply(c, { update, checkIntervalMs: CLIENT_UPDATE_DEFAULT_CHECK_INTERVAL_MS });
  });
}
