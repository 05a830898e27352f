import { createHash } from 'node:crypto';
import type { World } from './world';
import type { Task } from './world/agenda';

type Fields = Record<string, unknown>;
/** `service` is the name of the service in the world. */
type SavedTask = Omit<Task, 'service'> & { service: string };
/** The world's data, without the code that works on it. */
export type Snapshot = { fields: Fields; tasks: SavedTask[] };

const RECORD_PROTOTYPES = [Object.prototype, Array.prototype, Map.prototype, Set.prototype, null];

/**
 * Whether the value is an object with code, such as a service or a counter. `createWorld` always
 * creates these, so only their fields are saved.
 */
const hasCode = (value: unknown): value is Fields =>
  typeof value === 'function' ||
  (typeof value === 'object' &&
    value !== null &&
    !RECORD_PROTOTYPES.includes(Object.getPrototypeOf(value)));

export function readWorld(world: World): Snapshot {
  const { trackedEvents: _, ...kept } = world; // changes with each tap and isn't needed later
  const parts = Object.entries(kept);
  const findServiceName = (service: unknown) =>
    parts.find(([, part]) => part === service)?.[0] ?? '';
  const services = new Set<unknown>(parts.map(([, part]) => part).filter(hasCode));
  /** Whether the value is another service or an object of services, which are saved separately. */
  const isLink = (value: unknown) =>
    services.has(value) ||
    (Object.getPrototypeOf(value ?? 0) === Object.prototype &&
      Object.values(value as Fields).some((field) => services.has(field)));
  const readFields = (service: object): Fields =>
    Object.fromEntries(
      Object.entries(service)
        .filter(([, value]) => !isLink(value))
        .map(([name, value]) => [name, read(value)]),
    );
  const read = (value: unknown) => (hasCode(value) ? readFields(value) : value);
  return {
    fields: Object.fromEntries(parts.map(([name, part]) => [name, read(part)])),
    tasks: world.agenda.tasks.map((task) => ({ ...task, service: findServiceName(task.service) })),
  };
}

/**
 * Restores a saved world. Returns false, without any change, if a saved task calls a method that no
 * longer exists.
 */
export function fillWorld(world: World, { fields, tasks }: Snapshot): boolean {
  const services: Fields = world;
  const resolvedTasks = tasks.map((task) => ({ ...task, service: Object(services[task.service]) }));
  if (!resolvedTasks.every(({ service, method }) => typeof service[method] === 'function'))
    return false;
  const fill = (target: Fields, saved: Fields) => {
    for (const [name, value] of Object.entries(saved)) {
      const current = target[name];
      if (hasCode(current)) fill(current, value as Fields);
      else target[name] = value;
    }
  };
  fill(services, fields);
  for (const task of resolvedTasks) world.agenda.resume(task);
  return true;
}

/**
 * Returns two hashes. `shape` covers the names and types of all fields, so it changes with the types
 * of the given records. `texts` covers all Chinese texts, so it changes with the ready-made works.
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
    if (isList) for (const item of value.values()) visit(item, `${path}[]`);
    else for (const [name, field] of Object.entries(value)) visit(field, `${path}.${name}`);
  };
  visit(fields, '');
  return { shape: hash(shape), texts: hash(texts) };
}

function hash(lines: Set<string>): string {
  const text = [...lines].sort().join('\n');
  return createHash('sha256').update(text).digest('hex').slice(0, 12);
}
