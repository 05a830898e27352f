import { readdirSync, readFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import type { SpeechTopic } from './commonLines';

/**
 * Each file holds messages on one topic, and its name is the topic. If characters misread a message,
 * add a few similar ones.
 */
const EXAMPLES = join(__dirname, 'examples');
/** The model sees all examples in each round, and learns less from them each time. */
const ROUNDS = 3;
const FIRST_STEP = 6;

type Example = { topic: SpeechTopic; text: string };
type Chance = { topic: SpeechTopic; chance: number };

/**
 * Learns from examples what texts are about. Returns a function that estimates the chance of each
 * topic, the most likely one first. It is a logistic regression over characters and pairs of them.
 */
function learnTopics(examples: readonly Example[]): (text: string) => Chance[] {
  const topics = [...new Set(examples.map(({ topic }) => topic))];
  const counts = new Map<string, number>();
  const lessons = examples.map(({ topic, text }) => {
    const pieces = listPieces(text);
    for (const piece of pieces) counts.set(piece, (counts.get(piece) ?? 0) + 1);
    return { pieces, target: topics.indexOf(topic) };
  });
  const known = new Map(
    [...counts].map(([piece, count]) => [
      piece,
      {
        // Rare pieces say more about the topic.
        weight: Math.log(1 + examples.length / count),
        scores: new Float64Array(topics.length),
      },
    ]),
  );

  const estimate = (pieces: readonly string[]) => {
    const found = pieces.flatMap((piece) => known.get(piece) ?? []);
    const length = Math.hypot(...found.map(({ weight }) => weight)) || 1;
    const sums = new Float64Array(topics.length);
    for (const { weight, scores } of found) add(sums, scores, weight / length);
    return { found, length, chances: toChances(sums) };
  };

  for (let round = 1; round <= ROUNDS; round += 1) {
    for (const { pieces, target } of shuffle(lessons, round)) {
      const { found, length, chances: errors } = estimate(pieces);
      errors[target] = (errors[target] ?? 0) - 1;
      for (const { weight, scores } of found) {
        add(scores, errors, (-FIRST_STEP / round) * (weight / length));
      }
    }
  }
  return (text) => {
    const { chances } = estimate(listPieces(text));
    return topics
      .map((topic, index) => ({ topic, chance: chances[index] ?? 0 }))
      .sort((a, b) => b.chance - a.chance);
  };
}

/** Returns the text's characters and adjacent pairs, with marks for its start and end. */
function listPieces(text: string): string[] {
  const plain = text
    .toLowerCase()
    .replace(/[\s，。,.!！?？~～…、]+/g, ' ')
    .trim();
  const characters = [...`^${plain}$`];
  const pairs = characters.slice(1).map((second, index) => `${characters[index]}${second}`);
  return [...new Set([...characters, ...pairs])];
}

/** Adds `factor` times the values of `from` to those of `to`. */
function add(to: Float64Array, from: Float64Array, factor: number): void {
  for (let index = 0; index < to.length; index += 1) {
    to[index] = (to[index] ?? 0) + factor * (from[index] ?? 0);
  }
}

/** Turns scores into chances, which add up to 1. */
function toChances(scores: Float64Array): Float64Array {
  const highest = Math.max(...scores);
  const powers = scores.map((score) => Math.exp(score - highest));
  const total = powers.reduce((sum, power) => sum + power);
  return powers.map((power) => power / total);
}

/** Returns the items in an order that differs in each round, but not between starts. */
function shuffle<T>(items: readonly T[], round: number): T[] {
  let place = round;
  return items
    .map((item) => {
      place = (place * 48271) % 2147483647;
      return { item, place };
    })
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item);
}

let estimateTopics: ((text: string) => Chance[]) | undefined;

/** Estimates what a text is about. The first call takes about a second, because it learns. */
export function classifyText(text: string): Chance[] {
  estimateTopics ??= learnTopics(
    readdirSync(EXAMPLES).flatMap((file) =>
      readFileSync(join(EXAMPLES, file), 'utf8')
        .split('\n')
        .filter(Boolean)
        .map((line) => ({ topic: parse(file).name as SpeechTopic, text: line })),
    ),
  );
  return estimateTopics(text);
}
