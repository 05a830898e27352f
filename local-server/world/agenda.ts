import { currentFlow } from '../flows';

/** A method of a service, and what it is called with. */
export type Task = { dueAt: number; service: object; method: string; args: unknown[] };
type Plan = { dueAt: number; act: () => void; timer: NodeJS.Timeout; flow?: string; task?: Task };

/** What the server does by itself after a while, such as a character's answer. */
export class Agenda {
  readonly #plans = new Set<Plan>();

  /** Takes a method and its arguments, no closure, so that the plan can be kept with the world. */
  plan<Args extends unknown[]>(
    delayMs: number,
    service: object,
    { name }: (...args: Args) => void,
    ...args: Args
  ): void {
    this.resume({ dueAt: Date.now() + delayMs, service, method: name, args });
  }

  resume(task: Task): void {
    const act = Reflect.get(task.service, task.method);
    if (typeof act !== 'function') throw new Error('Only methods can be planned');
    this.add(task.dueAt, () => act.apply(task.service, task.args), task);
  }

  /** For an answer that takes its time. */
  pass(delayMs: number): Promise<void> {
    return new Promise((resolve) => {
      this.add(Date.now() + delayMs, resolve);
    });
  }

  /** All but the answers that take their time: after a new start nobody waits for them. */
  get tasks(): Task[] {
    return [...this.#plans].flatMap(({ task }) => task ?? []);
  }

  /**
   * Does now what the flow of this request has planned, also what follows from it, so that a test
   * need not wait. What other flows have planned keeps its time: they may look at what comes before.
   */
  finish(): void {
    const flow = currentFlow();
    for (;;) {
      const own = [...this.#plans].filter((plan) => plan.flow === flow);
      if (own.length === 0) return;
      const next = own.reduce((a, b) => (b.dueAt < a.dueAt ? b : a));
      clearTimeout(next.timer);
      this.#plans.delete(next);
      next.act();
    }
  }

  private add(dueAt: number, act: () => void, task?: Task): void {
    const run = () => {
      this.#plans.delete(plan);
      try {
        act();
      } catch (error) {
        console.error(error); // no request is there to fail, and the server goes on
      }
    };
    const timer = setTimeout(run, Math.max(0, dueAt - Date.now()));
    timer.unref(); // tests end without it
    const plan: Plan = { dueAt, act, timer, flow: currentFlow(), task };
    this.#plans.add(plan);
  }
}
