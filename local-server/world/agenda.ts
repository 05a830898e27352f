import { currentFlow } from '../flows';

type Plan = { dueAt: number; act: () => void; timer: NodeJS.Timeout; flow: string | undefined };

/** What the server does by itself after a while, such as a character's answer. */
export class Agenda {
  private readonly plans = new Set<Plan>();

  /** Gives what calls it off. */
  plan(delayMs: number, act: () => void): () => void {
    const run = () => {
      this.plans.delete(plan);
      try {
        act();
      } catch (error) {
        console.error(error); // no request is there to fail, and the server goes on
      }
    };
    const plan: Plan = {
      dueAt: Date.now() + delayMs,
      act,
      timer: setTimeout(run, delayMs),
      flow: currentFlow(),
    };
    plan.timer.unref(); // tests end without it
    this.plans.add(plan);
    return () => this.drop(plan);
  }

  /** For an answer that takes its time. */
  pass(delayMs: number): Promise<void> {
    return new Promise((resolve) => {
      this.plan(delayMs, resolve);
    });
  }

  /**
   * Does now what the flow of this request has planned, also what follows from it, so that a test
   * need not wait. What other flows have planned keeps its time: they may look at what comes before.
   */
  finish(): void {
    const flow = currentFlow();
    for (;;) {
      const own = [...this.plans].filter((plan) => plan.flow === flow);
      if (own.length === 0) return;
      const next = own.reduce((a, b) => (b.dueAt < a.dueAt ? b : a));
      this.drop(next);
      next.act();
    }
  }

  private drop(plan: Plan): void {
    clearTimeout(plan.timer);
    this.plans.delete(plan);
  }
}
