import { Hono, type MiddlewareHandler } from 'hono';
import { sleep } from '@/shared/util/timing';
import { Refusal, reply } from './reply';
import { PerFlow } from './world/perFlow';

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
  /** Lose the answer at once, and carry the request out that much later. */
  lateMs?: number;
  /** Break the line halfway through the answer. */
  cutOff?: boolean;
};

export class Faults {
  private readonly planned = new PerFlow<readonly Fault[]>([]);

  /** `POST /control/faults` with a `Fault` plans one, `DELETE` forgets them all. */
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
    const fault = this.take(c.req.path.replace(/^\/api/, ''));
    if (!fault) return next();
    if (fault.delayMs) await sleep(fault.delayMs);
    if (fault.status || fault.error) {
      throw new Refusal(fault.error ?? '', { status: (fault.status ?? 200) as 200 });
    }
    if (fault.lateMs) {
      await c.req.arrayBuffer(); // can't be read any more once the answer has gone
      void sleep(fault.lateMs).then(next);
      return new Response(null, { status: 504 });
    }
    await next();
    if (fault.dropAnswer) c.res = new Response(null, { status: 504 });
    if (fault.cutOff) c.res = await cutOff(c.res);
  };

  private take(path: string): Fault | undefined {
    const planned = this.planned.get();
    const fault = planned.find((one) => one.path === path);
    if (fault) {
      fault.times = (fault.times ?? 1) - 1;
      if (fault.times <= 0) this.planned.set(planned.filter((one) => one !== fault));
    }
    return fault;
  }
}

/** Its length promises the whole answer; the line closes after half of it. */
async function cutOff(answer: Response): Promise<Response> {
  const content = new Uint8Array(await answer.arrayBuffer());
  const headers = {
    ...Object.fromEntries(answer.headers),
    'content-length': `${content.length}`,
    connection: 'close',
  };
  const half = new Blob([content.subarray(0, content.length / 2)]).stream();
  return new Response(half, { status: answer.status, headers });
}
