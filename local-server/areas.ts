import type { Hono } from 'hono';
import { accountRoutes } from './areas/account';
import { agentFeaturesRoutes } from './areas/agentFeatures';
import { announcementsControl, announcementsRoutes } from './areas/announcements';
import { appearanceRoutes } from './areas/appearance';
import { articlesRoutes } from './areas/articles';
import { authRoutes } from './areas/auth';
import { blocksRoutes } from './areas/blocks';
import { chatControl, chatRoutes } from './areas/chat';
import { checkInsControl, checkInsRoutes } from './areas/checkIns';
import { commentsRoutes } from './areas/comments';
import { creationRoutes } from './areas/creation';
import { creationMediaControl, creationMediaRoutes } from './areas/creationMedia';
import { divinationsRoutes } from './areas/divinations';
import { energyControl, energyRoutes } from './areas/energy';
import { forkCustomRoutes } from './areas/forkCustom';
import { friendsRoutes } from './areas/friends';
import { invitationsRoutes } from './areas/invitations';
import { mediaRoutes } from './areas/media';
import { meditationsRoutes } from './areas/meditations';
import { modelsRoutes } from './areas/models';
import { momentsControl } from './areas/moments';
import { notificationsRoutes } from './areas/notifications';
import { oneTapRoutes } from './areas/oneTap';
import { postCommentsRoutes } from './areas/postComments';
import { postsRoutes } from './areas/posts';
import { reportsRoutes } from './areas/reports';
import { sessionsRoutes } from './areas/sessions';
import { skitMediaRoutes } from './areas/skitMedia';
import { skitsRoutes } from './areas/skits';
import { stickersRoutes } from './areas/stickers';
import { telemetryControl, telemetryRoutes } from './areas/telemetry';
import { userEarningsControl, userEarningsRoutes } from './areas/userEarnings';
import { usersRoutes } from './areas/users';
import { userTasksRoutes } from './areas/userTasks';
import { versionControl, versionRoutes } from './areas/version';
import { voicesRoutes } from './areas/voices';
import { worksRoutes } from './areas/works';
import type { World } from './world';

type Area = (world: World) => Hono;

/** The app's endpoints, below /api. */
export const API_AREAS: readonly Area[] = [
  accountRoutes,
  agentFeaturesRoutes,
  announcementsRoutes,
  appearanceRoutes,
  articlesRoutes,
  authRoutes,
  blocksRoutes,
  chatRoutes,
  checkInsRoutes,
  commentsRoutes,
  creationRoutes,
  creationMediaRoutes,
  divinationsRoutes,
  energyRoutes,
  forkCustomRoutes,
  friendsRoutes,
  invitationsRoutes,
  mediaRoutes,
  meditationsRoutes,
  modelsRoutes,
  notificationsRoutes,
  oneTapRoutes,
  postCommentsRoutes,
  postsRoutes,
  reportsRoutes,
  sessionsRoutes,
  skitMediaRoutes,
  skitsRoutes,
  stickersRoutes,
  telemetryRoutes,
  userEarningsRoutes,
  userTasksRoutes,
  usersRoutes,
  versionRoutes,
  voicesRoutes,
  worksRoutes,
];

/** Endpoints for tests and developers, below /control. */
export const CONTROL_AREAS: readonly Area[] = [
  announcementsControl,
  chatControl,
  checkInsControl,
  creationMediaControl,
  energyControl,
  momentsControl,
  telemetryControl,
  userEarningsControl,
  versionControl,
];
