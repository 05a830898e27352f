import { Hono } from 'hono';
import { FLOW_HEADER, trackFlow } from '../flows';
import { Agenda } from './agenda';

test('finish runs the tasks of its own flow, including follow-ups, but no task of another flow', async () => {
  const agenda = new Agenda();
  const done: string[] = [];
  const log = {
    note: (name: string) => void done.push(name),
    noteLater: (name: string) => void agenda.plan(60_000, log, log.note, `${name}, by and by`),
  };
  const server = new Hono()
    .use(trackFlow)
    .post('/finish', (c) => {
      agenda.finish();
      return c.body(null);
    })
    .post('/:name', (c) => {
      const { name } = c.req.param();
      agenda.plan(60_000, log, log.note, name);
      agenda.plan(0, log, log.noteLater, name);
      return c.body(null);
    });
  const post = (path: string, flow?: string) =>
    server.request(path, { method: 'POST', headers: flow ? { [FLOW_HEADER]: flow } : {} });

  await post('/first', 'a');
  await post('/second', 'b');
  await post('/third');
  await new Promise((resolve) => setTimeout(resolve, 10)); // by now, tasks without a delay have run
  await post('/finish', 'b');
  expect(done).toEqual(['second', 'second, by and by']);
  await post('/finish');
  expect(done.slice(2)).toEqual(['third', 'third, by and by']);
});
