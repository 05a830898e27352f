import { Hono } from 'hono';
import { reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';

const MAX_EVENTS = 1000;

/** `GET /control/events` returns the latest analytics events. */
export function telemetryControl(world: World) {
  return new Hono().get('/events', (c) => reply(c, world.trackedEvents));
}

export function telemetryRoutes(world: World) {
  return new Hono()
    .post('/users/savePushToken', (c) => {
      requireUser(c, world);
      return reply(c); // this server sends no push notifications
    })
    .post('/analytics/track', async (c) => {
      const { context, events } = await c.req.json<{ context: object; events: object[] }>();
      const received = events.map((event) => ({ ...context, ...event }));
      world.trackedEvents = [...world.trackedEvents, ...received].slice(-MAX_EVENTS);
      return reply(c);
    });
}
