/**
 * What the server says to everybody who starts the app. A flow that names itself changes it for
 * itself alone: in all others it would cover the page.
 */
export class PerFlow<Value> {
  private readonly values = new Map<string | undefined, Value>();

  constructor(private readonly usual: Value) {}

  get(flow: string | undefined): Value {
    return this.values.get(flow) ?? this.usual;
  }

  /** Without a value all is as usual again. */
  set(flow: string | undefined, value: Value | undefined): void {
    if (value === undefined) this.values.delete(flow);
    else this.values.set(flow, value);
  }
}
