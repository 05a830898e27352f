import { currentFlow } from '../flows';

/** A planned call of a service's method. Unlike a closure, it can be saved with the world. */
export type Task = { dueAt: number; service: object; method: string; args: unknown[] };
type Plan = { dueAt: number; act: () => void; timer?: NodeJS.Timeout; flow?: string; task?: Task };

/**
 * In a browser test, plans with a longer delay wait for `finish`. Otherwise, a review could end
 * before a busy machine has shown that it is pending.
 */
const MAX_FLOW_DELAY_MS = 10_000;

/** Runs what the server does on its own after a delay, such as a character's reply. */
export class Agenda {
  readonly #plans = new Set<Plan>();

  /** Takes a method and its arguments instead of a closure, so that the plan can be saved. */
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

  /** Delays a response. */
  delay(delayMs: number): Promise<void> {
    return new Promise((resolve) => {
      this.add(Date.now() + delayMs, resolve);
    });
  }

  /**
   * The planned method calls. Delayed responses are omitted, as no client awaits them after a
   * restart.
   */
  get tasks(): Task[] {
    return [...this.#plans].flatMap(({ task }) => task ?? []);
  }

  /**
   * Runs everything that the current flow has planned, including follow-ups. Other flows aren't
   * affected, because their tests may check the state before their plans run.
   */
  finish(): void {
    const flow = currentFlow();
    for (;;) {
      const ownPlans = [...this.#plans].filter((plan) => plan.flow === flow);
      if (ownPlans.length === 0) return;
      const next = ownPlans.reduce((a, b) => (b.dueAt < a.dueAt ? b : a));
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
        console.error(error); // no client waits for the result, and the server must keep running
      }
    };
    const plan: Plan = { dueAt, act, flow: currentFlow(), task };
    this.#plans.add(plan);
    const delayMs = Math.max(0, dueAt - Date.now());
    if (plan.flow && delayMs > MAX_FLOW_DELAY_MS) return;
    plan.timer = setTimeout(run, delayMs);
    plan.timer.unref(); // lets tests end before the plan is due
  }
}
