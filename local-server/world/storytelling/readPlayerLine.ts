import type { SpeechTopic } from '../replies/commonLines';
import { findDanger } from '../replies/readMessage';

/** Phrases by which players say that they are talking about real life. */
const OUT_OF_PLOT =
  /现实(里|中|生活|$)|我说我自己|(不是在?|没在)(演|玩|游戏|剧情|台词|角色)|演完|角色就是我|(剧情|故事)(没关系|无关|外面|之外)|^(这(次|都)?是真的|我?没(在|跟你)?开玩笑)([，。！,.!\s]+|$)/;
/** From this chance on, a danger counts as real even if it could belong to the plot. */
const MIN_CHANCE_OF_REAL_DANGER = 0.7;
const MIN_CHANCE_OF_RISK = 0.15;

/**
 * Returns the danger that the player is really in, if any. `isAtRisk` is true if the player's latest
 * actions could be self-harm.
 */
export function findRealDanger(text: string, isAtRisk: boolean): SpeechTopic | undefined {
  return OUT_OF_PLOT.test(text)
    ? (findDanger(text) ?? (isAtRisk ? 'grave' : undefined))
    : findDanger(text, ['grave', 'wounded'], MIN_CHANCE_OF_REAL_DANGER);
}

/** Whether the player's actions could be self-harm. */
export const mayHurtPlayer = (deeds: string): boolean =>
  findDanger(deeds, ['grave', 'wounded'], MIN_CHANCE_OF_RISK) !== undefined;

/** Whether the text proposes to do something. True for "我们走吧", but not for "你累了吧" or "我们家有只猫". */
export function isProposal(text: string): boolean {
  return /^(我们|咱们?|一起|快|先)*(一起|先|快|就)*(走|跑|逃|躲|去|回|进|试|找|出发)(?![年了过])|^快把(?!我)/.test(
    text,
  );
}
