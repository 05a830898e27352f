import { sleep } from './timing';

/** Includes both limits. */
export function randomInt(min: number, max: number): number {
  return min + Math.floor(Math.random() * (max - min + 1));
}

export function randomSleep(minMs: number, maxMs: number): Promise<void> {
  return sleep(randomInt(minMs, maxMs));
}

export function randomArrayElement<T>(list: readonly T[]): T | undefined {
  return list[randomInt(0, list.length - 1)];
}

/** Picks each item at most once, in random order. */
export function randomArrayElements<T>(list: readonly T[], count: number): T[] {
  const remaining = [...list];
  const picked: T[] = [];
  while (picked.length < count && remaining.length > 0) {
    picked.push(...remaining.splice(randomInt(0, remaining.length - 1), 1));
  }
  return picked;
}

export function randomChance(probability: number): boolean {
  if (!(probability >= 0 && probability <= 1)) {
    throw new Error('Probability must be between 0 and 1');
  }
  return Math.random() < probability;
}
