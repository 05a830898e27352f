import type { SpeechTopic } from '../replies/commonLines';
import { type Heard, readText } from '../replies/readMessage';

/** What means something else, or more, in the middle of a scene than in a chat. */
const IN_SCENES: readonly (readonly [SpeechTopic, RegExp])[] = [
  ['greeting', /^(大家|各位|你们)(早上|晚上)?好/],
  ['sad', /(?<!不|别|你)(害怕|好怕)(?!.*[吗么?？])/],
  ['rain', /大雨|下起.{0,2}雨/],
];

export function hearLine(text: string): Heard {
  const heard = readText(text);
  const [topic] = IN_SCENES.find(([, words]) => words.test(text)) ?? [];
  return topic && !isGrave(heard) ? { topic, text } : heard;
}

export const isGrave = ({ topic, isLoss }: Heard): boolean => topic === 'grave' || isLoss === true;

/** "我们走吧", but neither "你累了吧" nor "我们家有只猫". */
export function isProposal(text: string): boolean {
  return /^(?!你).*吧[。！]*$|^(我们|咱们?|一起|快)(一起|先|快|就)*(走|去|回|进|试|找|出发)(?![年了过])/.test(
    text,
  );
}
