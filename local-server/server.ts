import { Hono, type MiddlewareHandler } from 'hono';
import { cors } from 'hono/cors';
import { appLinks } from './appLinks';
import { API_AREAS, CONTROL_AREAS } from './areas';
import { serveUploads } from './areas/media';
import { serveVoiceDemos } from './areas/voices';
import { Faults } from './faults';
import { trackFlow } from './flows';
import { officialPages } from './officialPages';
import { packages } from './packages';
import { servePictures } from './pictures';
import { Refusal, refuse, reply } from './reply';
import { serveWebApp } from './webApp';
import { createWorld } from './world';

/** Origins of pages on this machine. Android emulators reach the machine as 10.0.2.2. */
const OWN_ORIGIN = /^https?:\/\/(localhost|127\.0\.0\.1|10\.0\.2\.2)(:\d+)?$/;

/** Refuses requests from other websites, because any client can sign in as any user. */
const refuseOtherSites: MiddlewareHandler = (c, next) => {
  const origin = c.req.header('origin');
  if (origin && !OWN_ORIGIN.test(origin)) throw new Refusal('只接受本机页面', { status: 403 });
  return next();
};

const SPEECH_HEADERS = ['x-speech-request-id', 'x-speech-native-stream', 'x-speech-cache-hit'];

export function createServer({ webFolder = 'dist', world = createWorld() } = {}) {
  const faults = new Faults();
  const api = new Hono().use(faults.middleware);
  for (const area of API_AREAS) api.route('/', area(world));
  // `POST /control/finish` immediately runs what is planned for later, such as a character's reply.
  const control = new Hono().route('/faults', faults.routes).post('/finish', (c) => {
    world.agenda.finish();
    return reply(c);
  });
  for (const area of CONTROL_AREAS) control.route('/', area(world));

  const server = new Hono()
    .use(trackFlow)
    .use(refuseOtherSites)
    // Without `allowHeaders`, the middleware allows all headers that the app requests.
    .use(cors({ origin: (origin) => origin, exposeHeaders: SPEECH_HEADERS }))
    .route('/control', control)
    .route('/api', api)
    .all('/api/*', (c) => refuse(c, new Refusal(`没有这个接口：${c.req.path}`, { status: 404 })))
    .route('/', appLinks)
    .route('/', officialPages)
    .use('/packages/*', faults.middleware)
    .route('/', packages)
    .get('/cdn/uploads/*', serveUploads(world))
    .get('/cdn/voices/*', serveVoiceDemos(world))
    .get('/cdn/*', servePictures)
    .get('*', serveWebApp(webFolder));
  server.onError((error, c) => {
    if (error instanceof Refusal) return refuse(c, error);
    console.error(error);
    return refuse(c, new Refusal('服务器出错了，请稍后重试', { status: 500 }));
  });
  return server;
}
