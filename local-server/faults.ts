import { type Context, Hono, type MiddlewareHandler } from 'hono';
import { sleep } from '@/shared/util/timing';
import { Refusal, reply } from './reply';

/** What happens to the next answers of a path; a test or a curious developer asks for it. */
export type Fault = {
  path: string;
  times?: number;
  delayMs?: number;
  /** Refuse with this status and text instead of answering. */
  status?: number;
  error?: string;
  /** Carry the request out, then lose the answer. */
  dropAnswer?: boolean;
  /** Break the line halfway through the answer. */
  cutOff?: boolean;
};

/** Flows that run side by side name themselves here, and each meets only the faults that it planned. */
export const FLOW_HEADER = 'x-flow';

export const flowOf = (c: Context): string | undefined => c.req.header(FLOW_HEADER);

/** Long enough for what was sent to arrive. */
const FIRST_HALF_MS = 100;

type Planned = Fault & { flow?: string };

export class Faults {
  private planned: Planned[] = [];

  /** `POST /control/faults` with a `Fault` plans one, `DELETE` forgets them all. */
  readonly routes = new Hono()
    .post('/', async (c) => {
      this.planned.push({ ...(await c.req.json<Fault>()), flow: flowOf(c) });
      return reply(c);
    })
    .delete('/', (c) => {
      this.planned = [];
      return reply(c);
    });

  readonly middleware: MiddlewareHandler = async (c, next) => {
    const fault = this.take(c.req.path.replace(/^\/api/, ''), flowOf(c));
    if (!fault) return next();
    if (fault.delayMs) await sleep(fault.delayMs);
    if (fault.status || fault.error) {
      throw new Refusal(fault.error ?? '', { status: (fault.status ?? 200) as 200 });
    }
    await next();
    if (fault.dropAnswer) c.res = new Response(null, { status: 504 });
    if (fault.cutOff) c.res = await cutOff(c.res);
  };

  private take(path: string, flow?: string): Fault | undefined {
    const fault = this.planned.find((one) => one.path === path && one.flow === flow);
    if (fault) {
      fault.times = (fault.times ?? 1) - 1;
      if (fault.times <= 0) this.planned.splice(this.planned.indexOf(fault), 1);
    }
    return fault;
  }
}

async function cutOff(answer: Response): Promise<Response> {
  const content = new Uint8Array(await answer.arrayBuffer());
  const half = content.subarray(0, content.length / 2);
  const headers = { ...Object.fromEntries(answer.headers), 'content-length': `${content.length}` };
  const body = new ReadableStream({
    async start(controller) {
      controller.enqueue(half);
      await sleep(FIRST_HALF_MS);
      controller.error(new Error('Cut off as planned'));
    },
  });
  return new Response(body, { status: answer.status, headers });
}
