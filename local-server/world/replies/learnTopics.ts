import { isDanger, type SpeechTopic } from './commonLines';

/** The model sees all examples in each round, and learns less from them each time. */
const ROUNDS = 2;
const FIRST_STEP = 3;
/** How much the model relies on mere counts before it compares examples. */
const TRUST_IN_COUNTS = 0.7;

export type Example = { topic: SpeechTopic; text: string };
export type Chance = { topic: SpeechTopic; chance: number };
/** A character or a pair of characters, with what it says about each topic. */
type Piece = { count: number; countInDangers: number; scores: Float64Array };

/**
 * Learns from examples what texts are about. Returns a function that estimates the chance of each
 * topic, the most likely one first. It is a logistic regression over characters and pairs of them.
 */
export function learnTopics(examples: readonly Example[]): (text: string) => Chance[] {
  const topics = [...new Set(examples.map(({ topic }) => topic))];
  const dangers = topics.flatMap((topic, index) => (isDanger(topic) ? index : []));
  const known = new Map<string, Piece>();
  const lessons = examples.map(({ topic, text }) => {
    const pieces = listPieces(text).map((name) => {
      const piece = known.get(name) ?? {
        count: 0,
        countInDangers: 0,
        scores: new Float64Array(topics.length),
      };
      piece.count += 1;
      if (isDanger(topic)) piece.countInDangers += 1;
      known.set(name, piece);
      return piece;
    });
    return { pieces, target: topics.indexOf(topic) };
  });

  // Pieces that occur in dangers more often than elsewhere start with higher scores for them.
  const inDanger = examples.filter(({ topic }) => isDanger(topic)).length;
  const usualOdds = inDanger / (examples.length - inDanger);
  for (const { count, countInDangers, scores } of known.values()) {
    const odds = (countInDangers + 0.5) / (count - countInDangers + 0.5);
    for (const index of dangers) scores[index] = TRUST_IN_COUNTS * Math.log(odds / usualOdds);
  }

  /** Returns how much each piece counts. Rare pieces say more about the topic. */
  const weigh = (pieces: readonly Piece[]) => {
    const weights = pieces.map(({ count }) => Math.log(1 + examples.length / count));
    const length = Math.hypot(...weights);
    return weights.map((weight) => weight / length);
  };
  const estimate = (pieces: readonly Piece[], weights: readonly number[]) => {
    const sums = new Float64Array(topics.length);
    pieces.forEach(({ scores }, index) => {
      add(sums, scores, weights[index] ?? 0);
    });
    return toChances(sums);
  };

  for (let round = 1; round <= ROUNDS; round += 1) {
    for (const { pieces, target } of shuffle(lessons, round)) {
      const weights = weigh(pieces);
      const errors = estimate(pieces, weights);
      errors[target] = (errors[target] ?? 0) - 1;
      // Examples of one danger also help to recognise the others.
      const shared = dangers.reduce((sum, index) => sum + (errors[index] ?? 0), 0);
      for (const index of dangers) errors[index] = (errors[index] ?? 0) + shared / 2;
      pieces.forEach(({ scores }, index) => {
        add(scores, errors, (-FIRST_STEP / round) * (weights[index] ?? 0));
      });
    }
  }
  return (text) => {
    const pieces = listPieces(text).flatMap((name) => known.get(name) ?? []);
    const chances = estimate(pieces, weigh(pieces));
    return topics
      .map((topic, index) => ({ topic, chance: chances[index] ?? 0 }))
      .sort((a, b) => b.chance - a.chance);
  };
}

/**
 * Returns the text's characters and adjacent pairs, with marks for its start and end. English words
 * and numbers count as one character.
 */
function listPieces(text: string): string[] {
  const plain = text
    .toLowerCase()
    .replace(/[\s，。,.!！?？~～…、]+/g, ' ')
    .trim();
  const characters = `^${plain}$`.match(/[a-z']+|\d+|./gsu) ?? [];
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
  const powers = scores.map(Math.exp);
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
