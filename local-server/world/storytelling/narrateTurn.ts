import { trimText } from '@/shared/util/text';
import { endSentence, type Persona } from '../replies/persona';

/** Matches an action of the player, as opposed to an event. */
const DEED =
  /^(把|将|拿|掏|取|翻|悄悄|慢慢|轻轻|偷偷|假装|伸|按|盯|低声|大声|小声|喝|吃|冲|找|问|决定|走|跑|推|拉|拆|打开|关|仔细|看|听|对|向|跟|和|转身|抬|蹲|坐|站|抱|握|递|去|回|说|写|留|指|挑|点|带|陪|等|试|想|告诉|答应|拒绝|继续|直接|换|画|唱|脱|穿|放|捡|跳|爬|躲|藏|追|送|认|排除|完成|查|换到|恢复)/;

/** Turns the player's direction for the story into narration. */
export function narrateTurn(instruction: string, cast: readonly Pick<Persona, 'name'>[]): string {
  // Quoted speech stays in the first person.
  const text = trimText(instruction).replace(/我(?![^“]*”)/g, '你');
  const event = text.replace(/^[让请叫]/, '');
  const sentence = cast.some(({ name }) => event.startsWith(name)) ? event : text;
  const subject = DEED.test(sentence) ? '你' : '';
  return `${subject}${endSentence(sentence)}`;
}
