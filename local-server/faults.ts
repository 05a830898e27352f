import { Hono, type MiddlewareHandler } from 'hono';
import { sleep } from '@/shared/util/timing';
import { Refusal, reply } from './reply';
import { PerFlow } from './world/perFlow';

/** A fault that a test or a developer plans for the next responses of a path. */
export type Fault = {
  path: string;
  times?: number;
  delayMs?: number;
  /** Refuses the request with this status and text. */
  status?: number;
  error?: string;
  /** Processes the request, but loses the response. */
  loseResponse?: boolean;
  /** Loses the response at once, and processes the request after this delay. */
  lateMs?: number;
  /** Closes the connection halfway through the response. */
  cutOff?: boolean;
};

export class Faults {
  private readonly planned = new PerFlow<readonly Fault[]>([]);

  /** `POST /control/faults` with a `Fault` adds one, `DELETE` removes all. */
  readonly routes = new Hono()
    .post('/', async (c) => {
      const fault = await c.req.json<Fault>();
      this.planned.set([...this.planned.get(), fault]);
      return reply(c);
    })
    .delete('/', (c) => {
      this.planned.set(undefined);
      return reply(c);
    });

  readonly middleware: MiddlewareHandler = async (c, next) => {
    const fault = this.consume(c.req.path.replace(/^\/api/, ''));
    if (!fault) return next();
    if (fault.delayMs) await sleep(fault.delayMs);
    if (fault.status || fault.error) {
      throw new Refusal(fault.error ?? '', { status: (fault.status ?? 200) as 200 });
    }
    if (fault.lateMs) {
      await c.req.arrayBuffer(); // the body can't be read once the response is sent
      void sleep(fault.lateMs).then(next);
      return new Response(null, { status: 504 });
    }
    await next();
    if (fault.loseResponse) c.res = new Response(null, { status: 504 });
    if (fault.cutOff) c.res = await cutOff(c.res);
  };

  private consume(path: string): Fault | undefined {
    const planned = this.planned.get();
    const fault = planned.find((entry) => entry.path === path);
    if (fault) {
      fault.times = (fault.times ?? 1) - 1;
      if (fault.times <= 0) this.planned.set(planned.filter((entry) => entry !== fault));
    }
    return fault;
  }
}

/** Announces the full length, but closes the connection after half of the content. */
async function cutOff(response: Response): Promise<Response> {
  const content = new Uint8Array(await response.arrayBuffer());
  const headers = {
    ...Object.fromEntries(response.headers),
    'content-length': `${content.length}`,
    connection: 'close',
  };
  const half = new Blob([content.subarray(0, content.length / 2)]).stream();
  return new Response(half, { status: response.status, headers });
}
