import { createHash } from 'node:crypto';
import type { World } from './world';
import type { Task } from './world/agenda';

type Fields = Record<string, unknown>;
/** The service by its name in the world. */
type KeptTask = Omit<Task, 'service'> & { service: string };
/** What the world holds, without the code that works on it. */
export type Snapshot = { fields: Fields; tasks: KeptTask[] };

const RECORDS = [Object.prototype, Array.prototype, Map.prototype, Set.prototype, null];

/** A service, a counter or the like: the code makes it anew, and only its fields are kept. */
const isMachine = (value: unknown): value is Fields =>
  typeof value === 'function' ||
  (typeof value === 'object' && value !== null && !RECORDS.includes(Object.getPrototypeOf(value)));

export function readWorld(world: World): Snapshot {
  const { trackedEvents: _, ...kept } = world; // each tap adds some, and none is asked for later
  const parts = Object.entries(kept);
  const nameOf = (service: unknown) => parts.find(([, part]) => part === service)?.[0] ?? '';
  const services = new Set<unknown>(parts.map(([, part]) => part).filter(isMachine));
  /** Services know each other, alone or several in one object. */
  const isLink = (value: unknown) =>
    services.has(value) ||
    (Object.getPrototypeOf(value ?? 0) === Object.prototype &&
      Object.values(value as Fields).some((one) => services.has(one)));
  const readFields = (machine: object): Fields =>
    Object.fromEntries(
      Object.entries(machine)
        .filter(([, value]) => !isLink(value))
        .map(([name, value]) => [name, read(value)]),
    );
  const read = (value: unknown) => (isMachine(value) ? readFields(value) : value);
  return {
    fields: Object.fromEntries(parts.map(([name, part]) => [name, read(part)])),
    tasks: world.agenda.tasks.map((task) => ({ ...task, service: nameOf(task.service) })),
  };
}

/** False, and nothing has changed, when this code can't go on with a task: its method is gone. */
export function fillWorld(world: World, { fields, tasks }: Snapshot): boolean {
  const services: Fields = world;
  const resumed = tasks.map((task) => ({ ...task, service: Object(services[task.service]) }));
  if (!resumed.every(({ service, method }) => typeof service[method] === 'function')) return false;
  const fill = (machine: Fields, kept: Fields) => {
    for (const [name, value] of Object.entries(kept)) {
      const own = machine[name];
      if (isMachine(own)) fill(own, value as Fields);
      else machine[name] = value;
    }
  };
  fill(services, fields);
  for (const task of resumed) world.agenda.resume(task);
  return true;
}

/**
 * `shape`: which fields there are and of which types, another one when the code has come to know
 * others. `texts`: what people read, the same whenever the code makes its world.
 */
export function describeFields(fields: Fields): { shape: string; texts: string } {
  const shape = new Set<string>();
  const texts = new Set<string>();
  const seen = new Set<unknown>();
  const visit = (value: unknown, path: string) => {
    shape.add(`${path} ${Object.prototype.toString.call(value)}`);
    if (typeof value === 'string' && /\p{Script=Han}/u.test(value)) texts.add(value);
    if (typeof value !== 'object' || value === null || seen.has(value)) return;
    seen.add(value);
    const isList = value instanceof Map || value instanceof Set || Array.isArray(value);
    if (isList) for (const one of value.values()) visit(one, `${path}[]`);
    else for (const [name, one] of Object.entries(value)) visit(one, `${path}.${name}`);
  };
  visit(fields, '');
  return { shape: hash(shape), texts: hash(texts) };
}

function hash(lines: Set<string>): string {
  const text = [...lines].sort().join('\n');
  return createHash('sha256').update(text).digest('hex').slice(0, 12);
}
