type Plan = { dueAt: number; act: () => void; timer: NodeJS.Timeout };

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
    const plan: Plan = { dueAt: Date.now() + delayMs, act, timer: setTimeout(run, delayMs) };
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

  /** Does everything now, also what follows from it, so that a test need not wait. */
  finish(): void {
    while (this.plans.size > 0) {
      const next = [...this.plans].reduce((a, b) => (b.dueAt < a.dueAt ? b : a));
      this.drop(next);
      next.act();
    }
  }

  private drop(plan: Plan): void {
    clearTimeout(plan.timer);
    this.plans.delete(plan);
  }
}
