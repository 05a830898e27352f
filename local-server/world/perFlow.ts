import { currentFlow } from '../flows';

/**
 * A setting of the server, such as the available update. Each test flow has its own value, so that
 * parallel tests don't affect each other.
 */
export class PerFlow<Value> {
  readonly #values = new Map<string | undefined, Value>();

  constructor(private readonly usual: Value) {}

  get(): Value {
    return this.#values.get(currentFlow()) ?? this.usual;
  }

  /** Restores the default if the value is undefined. */
  set(value: Value | undefined): void {
    if (value === undefined) this.#values.delete(currentFlow());
    else this.#values.set(currentFlow(), value);
  }
}
