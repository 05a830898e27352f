import { type Context, Hono } from 'hono';
import { pageByTime } from '../pageByTime';
import { Refusal, reply } from '../reply';
import { getViewer, requireUser } from '../requireUser';
import type { World } from '../world';
import { findStep, planSteps } from '../world/divinations/steps';

/** Guests can use everything except the history. */
export function divinationsRoutes(world: World) {
  const { agenda, divinations } = world;
  const getRequested = (c: Context) =>
    divinations.get(c.req.query('divinationId'), getViewer(c, world));
  const readStep = async (c: Context) => {
    const { divinationId, action } = await c.req.json<{ divinationId: string; action: unknown }>();
    const divination = divinations.get(divinationId, getViewer(c, world));
    const step = findStep(action);
    if (!step) throw new Refusal('没有这个解读步骤');
    return { divination, step, reading: divinations.getReading(divination) };
  };

  return new Hono()
    .get('/divinations/getHotQuestions', (c) => reply(c, divinations.listHotQuestions()))
    .post('/divinations/create', async (c) => {
      const { question } = await c.req.json<{ question: unknown }>();
      return reply(c, divinations.create(getViewer(c, world), question));
    })
    .post('/divinations/updateHexagramResultIds', async (c) => {
      const { primaryYaoValues } = await c.req.json<{ primaryYaoValues: unknown }>();
      divinations.saveLines(getRequested(c), primaryYaoValues);
      return reply(c);
    })
    .get('/divinations/getById', (c) => {
      const divination = divinations.find(c.req.query('divinationId'), getViewer(c, world));
      return reply(c, divination && divinations.describe(divination));
    })
    .post('/divinations/delete', (c) => {
      divinations.delete(c.req.query('divinationId'), getViewer(c, world));
      return reply(c);
    })
    .get('/divinations/getListByUserId', (c) => {
      const { cursor, keyword = '' } = c.req.query();
      const { items, pageSize } = pageByTime(divinations.listOf(requireUser(c, world), keyword), {
        timeOf: ({ created_at }) => created_at,
        cursor,
      });
      return reply(c, { items: items.map((item) => divinations.describe(item)), pageSize });
    })
    .post('/interpret/getTasks', async (c) => {
      const { divinationId } = await c.req.json<{ divinationId: string }>();
      const divination = divinations.get(divinationId, getViewer(c, world));
      const tasks = planSteps(divinations.getReading(divination));
      divinations.startInterpreting(divination);
      return reply(c, { tasks });
    })
    .post('/interpret/getDesc', async (c) => {
      const { step, reading } = await readStep(c);
      return reply(c, { description: step.describe(reading) });
    })
    .post('/interpret/execTask', async (c) => {
      const { divination, step, reading } = await readStep(c);
      await agenda.delay(step.durationMs);
      const result = step.writeResult?.(reading) ?? divinations.finishInterpreting(divination);
      return reply(c, { result });
    });
}
