import type { SpeechTopic } from '../replies/commonLines';
import type { Distress } from '../replies/graveWords';
import { type Heard, readText } from '../replies/readMessage';

/** What means something else, or more, in the middle of a scene than in a chat. */
const IN_SCENES: readonly (readonly [SpeechTopic, RegExp])[] = [
  ['greeting', /^(大家|各位|你们)(早上|晚上)?好/],
  ['rain', /大雨|下起.{0,2}雨/],
];

export function hearLine(text: string): Heard {
  const heard = readText(text);
  const [topic] = IN_SCENES.find(([, words]) => words.test(text)) ?? [];
  return topic && !heard.distress ? { topic, text } : heard;
}

/** No plot has these, so whoever says them may mean it; assassins are one. */
const BEYOND_PLOT: readonly (Distress | undefined)[] = ['selfHarm', 'wishToDie'];

export const needsHelp = ({ distress }: Heard): boolean => BEYOND_PLOT.includes(distress);

/** "我们走吧", but neither "你累了吧" nor "我们家有只猫". */
export function isProposal(text: string): boolean {
  return /^(?!你).*吧[。！]*$|^(我们|咱们?|一起|快|先)(一起|先|快|就)*(走|跑|逃|躲|去|回|进|试|找|出发)(?![年了过])|^快把(?!我)/.test(
    text,
  );
}
