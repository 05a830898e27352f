import type { Hono } from 'hono';
import { accountRoutes } from './areas/account';
import { authRoutes } from './areas/auth';
import { chatControl, chatRoutes } from './areas/chat';
import { commentsRoutes } from './areas/comments';
import { creationRoutes } from './areas/creation';
import { creationMediaRoutes } from './areas/creationMedia';
import { energyControl } from './areas/energy';
import { friendsRoutes } from './areas/friends';
import { mediaRoutes } from './areas/media';
import { notificationsRoutes } from './areas/notifications';
import { presenceRoutes } from './areas/presence';
import { reportsRoutes } from './areas/reports';
import { sessionsRoutes } from './areas/sessions';
import { telemetryControl, telemetryRoutes } from './areas/telemetry';
import { usersRoutes } from './areas/users';
import { versionRoutes } from './areas/version';
import { voicesRoutes } from './areas/voices';
import { worksRoutes } from './areas/works';
import type { World } from './world';

type Area = (world: World) => Hono;

/** What the app asks, below /api. */
export const API_AREAS: readonly Area[] = [
  accountRoutes,
  authRoutes,
  chatRoutes,
  commentsRoutes,
  creationRoutes,
  creationMediaRoutes,
  friendsRoutes,
  mediaRoutes,
  notificationsRoutes,
  presenceRoutes,
  reportsRoutes,
  sessionsRoutes,
  telemetryRoutes,
  usersRoutes,
  versionRoutes,
  voicesRoutes,
  worksRoutes,
];

/** What a test or a curious developer can do to the world, below /control. */
export const CONTROL_AREAS: readonly Area[] = [chatControl, energyControl, telemetryControl];
