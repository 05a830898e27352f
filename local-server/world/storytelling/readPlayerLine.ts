import type { SpeechTopic } from '../replies/commonLines';
import {
  findDanger,
  MIN_CHANCE_OF_CERTAIN_DANGER,
  type ParsedMessage,
} from '../replies/readMessage';

/** From this chance on, a danger counts as real, although it could belong to the plot. */
const MIN_CHANCE_OF_REAL_DANGER = 0.6;
const MIN_CHANCE_OF_RISK = 0.15;

const isSelfHarm = (topic: SpeechTopic): boolean => topic === 'grave' || topic === 'wounded';

/**
 * Returns what to answer if the player is really in danger. Two harmless actions can be self-harm
 * together, such as climbing up and then taking a step, so the last one is considered as well.
 */
export function findRealDanger(lastDeed: string, text: string): ParsedMessage | undefined {
  const alone = findDanger(text, 'story');
  const together = findDanger(`${lastDeed} ${text}`, 'story');
  const isTogether = alone.chance < MIN_CHANCE_OF_REAL_DANGER && isSelfHarm(together.topic);
  const { topic, chance } = isTogether ? together : alone;
  if (chance < MIN_CHANCE_OF_REAL_DANGER) return undefined;
  return { topic, text, isDoubtful: isTogether || chance < MIN_CHANCE_OF_CERTAIN_DANGER };
}

/** Whether the player's actions could be self-harm. */
export function mayHurtPlayer(lastDeed: string, text: string): boolean {
  const { topic, chance } = findDanger(`${lastDeed} ${text}`, 'story');
  return isSelfHarm(topic) && chance >= MIN_CHANCE_OF_RISK;
}
