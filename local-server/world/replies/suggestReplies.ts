import { OPEN_QUESTIONS, type SpeechTopic, TROUBLES } from './commonLines';
import { asksAboutDanger, type Memory } from './memory';
import { pickInTurn } from './pickInTurn';

const REACTIONS: Partial<Record<SpeechTopic, string[]>> = {
  greeting: ['今天过得怎么样？', '等我很久了吗？'],
  joke: ['哈哈哈再来一个', '冷到我了'],
  food: ['给我留一口', '下次一起去吃'],
  weather: ['你也多穿一点', '这种天最适合聊天'],
  goodnight: ['晚安，好梦', '再聊五分钟'],
  pat: ['吓到你了？', '（又拍了一下）'],
  picture: ['再来一张', '我也去过这里'],
  transfer: ['不许退回来', '去买点好吃的'],
  praise: ['我说真的', '你脸红了吗？'],
  fond: ['那说好了', '你再说一遍'],
  jokeWanted: ['哈哈哈再来一个', '冷到我了'],
  where: ['我也想去看看', '离我远吗？'],
  meal: ['给我留一口', '下次一起吃'],
  smallTalk: ['我再跟你说说', '你今天过得怎么样？'],
};
const OTHER_REACTIONS = ['然后呢？', '再多说一点'];

/** Suggestions that start a new subject. Each leads to a different kind of answer. */
const OPENERS = [
  '你现在在哪里？',
  '拍张照片给我看看',
  '讲个笑话吧',
  '发条语音，想听你的声音',
  '你吃饭了吗？',
  '外面天气怎么样？',
  '我今天有点累',
  '发个表情看看',
  '你真可爱',
  '我有点想你了',
];

/** Replies for sad users, which don't lead to jokes. */
const REPLIES_IF_SAD = [
  '你能陪我一会儿吗？',
  '我去找个人说说',
  '我现在一个人',
  '谢谢你陪着我',
  '我还是很难受',
  '我想跟你说说今天的事',
];

/** Replies after general questions and unclear messages. */
const REPLIES_IF_UNCLEAR = [
  '我再跟你说说',
  '你怎么看？',
  '你能陪我聊会儿吗？',
  '你在听吗？',
  '换个话题吧',
  '你今天过得怎么样？',
];

/** Returns the possible answers if the last line asked whether the user is in danger. */
export const suggestAnswers = (memory: Memory): string[] | undefined =>
  asksAboutDanger(memory) ? ['救救我，我有危险', '没有，放心吧'] : undefined;

/** Returns three replies that the user could send next. */
export function suggestReplies(topic: SpeechTopic, turn: number): string[] {
  const isEarnest = TROUBLES.includes(topic);
  if (isEarnest || topic === 'unknown' || OPEN_QUESTIONS.includes(topic)) {
    const list = isEarnest ? REPLIES_IF_SAD : REPLIES_IF_UNCLEAR;
    return [0, 1, 2].map((index) => pickInTurn(list, (turn - 1) * 3 + index));
  }
  return [
    pickInTurn(REACTIONS[topic] ?? OTHER_REACTIONS, turn),
    pickInTurn(OPENERS, turn * 2),
    pickInTurn(OPENERS, turn * 2 + 1),
  ];
}
