import { currentFlow } from '../flows';

/**
 * What the server does to everybody, such as telling them of an update. A flow that names itself
 * changes it for itself alone: in all others it would be in the way.
 */
export class PerFlow<Value> {
  readonly #values = new Map<string | undefined, Value>();

  constructor(private readonly usual: Value) {}

  get(): Value {
    return this.#values.get(currentFlow()) ?? this.usual;
  }

  /** Without a value all is as usual again. */
  set(value: Value | undefined): void {
    if (value === undefined) this.#values.delete(currentFlow());
    else this.#values.set(currentFlow(), value);
  }
}
