import { currentFlow } from '../flows';

/**
 * A setting that applies to all clients, such as an available update. If a test flow changes it,
 * other flows aren't affected.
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
