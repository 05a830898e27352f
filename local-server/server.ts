import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { accountRoutes } from './areas/account';
import { authRoutes } from './areas/auth';
import { chatRoutes } from './areas/chat';
import { commentsRoutes } from './areas/comments';
import { creationRoutes } from './areas/creation';
import { friendsRoutes } from './areas/friends';
import { mediaRoutes, serveUploads } from './areas/media';
import { notificationsRoutes } from './areas/notifications';
import { presenceRoutes } from './areas/presence';
import { reportsRoutes } from './areas/reports';
import { sessionsRoutes } from './areas/sessions';
import { telemetryRoutes } from './areas/telemetry';
import { usersRoutes } from './areas/users';
import { versionRoutes } from './areas/version';
import { worksRoutes } from './areas/works';
import { controlRoutes } from './control';
import { Faults } from './faults';
import { officialPages } from './officialPages';
import { servePictures } from './pictures';
import { Refusal, refuse, reply } from './reply';
import { serveWebApp } from './webApp';
import { createWorld } from './world';

const SPEECH_HEADERS = ['x-speech-request-id', 'x-speech-native-stream', 'x-speech-cache-hit'];

const AREAS = [
  accountRoutes,
  authRoutes,
  chatRoutes,
  commentsRoutes,
  creationRoutes,
  friendsRoutes,
  mediaRoutes,
  notificationsRoutes,
  presenceRoutes,
  reportsRoutes,
  sessionsRoutes,
  telemetryRoutes,
  usersRoutes,
  versionRoutes,
  worksRoutes,
];

export function createServer({ webFolder = 'dist', world = createWorld() } = {}) {
  const faults = new Faults();
  const api = new Hono().use(faults.middleware);
  for (const area of AREAS) api.route('/', area(world));

  const server = new Hono()
    // Without a list of its own the middleware grants whatever headers the app asks for.
    .use(cors({ origin: (origin) => origin, exposeHeaders: SPEECH_HEADERS }))
    .route('/control', controlRoutes(world))
    .route('/control/faults', faults.routes)
    .get('/control/events', (c) => reply(c, world.trackedEvents))
    .route('/api', api)
    .all('/api/*', (c) => refuse(c, new Refusal(`没有这个接口：${c.req.path}`, { status: 404 })))
    .route('/', officialPages)
    .get('/cdn/uploads/*', serveUploads(world))
    .get('/cdn/*', servePictures)
    .get('*', serveWebApp(webFolder));
  server.onError((error, c) => {
    if (error instanceof Refusal) return refuse(c, error);
    console.error(error);
    return refuse(c, new Refusal('服务器出错了', { status: 500 }));
  });
  return server;
}
