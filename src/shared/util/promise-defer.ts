import { FN_NOOP } from './timing';

type PromiseDeferOptions = { timeout?: number; timeoutErrorMessage?: string };

/** A promise that can be resolved or rejected from outside. Only the first call has an effect. */
export class PromiseDefer<T = void> {
  readonly promise: Promise<T>;
  resolve: (value: T | PromiseLike<T>) => void = FN_NOOP;
  reject: (reason?: unknown) => void = FN_NOOP;
  isSettled = false;

  constructor({ timeout = 0, timeoutErrorMessage = 'Promise timeout' }: PromiseDeferOptions = {}) {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      this.isSettled = true;
      clearTimeout(timer);
    };
    this.promise = new Promise<T>((resolve, reject) => {
      this.resolve = (value) => {
        end();
        resolve(value);
      };
      this.reject = (reason) => {
        end();
        reject(reason);
      };
    });
    if (timeout > 0) timer = setTimeout(() => this.reject(new Error(timeoutErrorMessage)), timeout);
  }
}
