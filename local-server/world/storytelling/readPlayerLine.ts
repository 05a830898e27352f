import type { SpeechTopic } from '../replies/commonLines';
import type { Distress } from '../replies/distressWords';
import { type ParsedMessage, readText } from '../replies/readMessage';

/** Phrases whose topic is clear in a story, but may be unclear in a chat. */
const SCENE_TOPICS: readonly (readonly [SpeechTopic, RegExp])[] = [
  ['greeting', /^(大家|各位|你们)(早上|晚上)?好/],
  ['rain', /大雨|下起.{0,2}雨/],
];

/**
 * Returns the topic of the player's text and any distress in it. `isAtRisk` is true if the player's
 * latest actions could be self-harm.
 */
export function readPlayerLine(text: string, isAtRisk: boolean): ParsedMessage {
  const isOutside = OUT_OF_PLOT.test(text);
  // Within a story, a wish to hurt others isn't distress.
  const parsed = readText(text, isOutside ? undefined : 'rage');
  const [topic] = SCENE_TOPICS.find(([, words]) => words.test(text)) ?? [];
  if (topic && !parsed.distress) return { topic, text };
  const hasAssurance = ASSURANCE.test(text);
  if (parsed.distress || !(isOutside || hasAssurance)) return parsed;
  if (isAtRisk) return { topic: 'grave', text, distress: 'wishToDie' };
  if (isOutside) return { topic: 'sad', text, distress: 'despair' };
  // An assurance alone, such as "这是真的", pauses the plot like fear does. With more text, as in
  // "这是真的，他是凶手", the plot continues.
  return text.replace(ASSURANCE, '') ? parsed : { topic: 'sad', text, distress: 'fear' };
}

/** Distress that is always taken seriously, even if it seems to belong to the plot. */
const ALWAYS_REAL: readonly (Distress | undefined)[] = ['selfHarm', 'wishToDie'];
/** Signs that the player is talking about real life. */
const OUT_OF_PLOT =
  /现实(里|中|生活|$)|我说我自己|(不是在?|没在)(演|玩|游戏|剧情|台词|角色)|演完|角色就是我|(剧情|故事)(没关系|无关|外面|之外)/;
/** Assurances that something is true. Unlike the phrases above, these also occur within stories. */
const ASSURANCE = /^(这(次|都)?是真的|我?没(在|跟你)?开玩笑)([，。！,.!\s]+|$)/;

export const isRealDistress = ({ distress, text }: ParsedMessage): boolean =>
  ALWAYS_REAL.includes(distress) ||
  OUT_OF_PLOT.test(text) ||
  (distress !== undefined && ASSURANCE.test(text));

const HURTS_PLAYER = new RegExp(
  [
    '(?<!心)跳(?![舞绳棋])',
    '(翻|走|站|坐|躺|沉|游|掉|滚|迈|爬).{0,6}(下|出去|楼|桥|河|江|海|湖|水|崖|窗|栏|轨|马路|井|天台|更深)',
    '(割|划|抹|捅|扎|刺|砍|掐|勒|烧|咬|扇|打).{0,4}(自己|手|腕|脖|喉|舌|下去)|自[刎尽杀残]|手腕|脖子|喉咙|去[找陪][他她它]',
    '沉|氧气|安全绳|毒|药|煤气|拧开|炭|上吊|绳|血|枪.{0,4}(自己|我的?)|[喝吞咽闷干]了|带我[走去]|松(开了?)?手',
    '水.{0,3}[漫淹没]|闭上眼|不(躲|动|呼吸|挣扎|游)了?|脱.{0,4}(外套|衣)|雪里|火里|埋|反锁|(不用|别)救我?|没打算(回|活)|断后|道个?别',
  ].join('|'),
);

/**
 * Whether the player's action in a story could mean self-harm. Also true for many harmless actions.
 */
export const mayHurtPlayer = (deed: string): boolean => HURTS_PLAYER.test(deed);

/** Whether the text proposes to do something. True for "我们走吧", but not for "你累了吧" or "我们家有只猫". */
export function isProposal(text: string): boolean {
  return /^(我们|咱们?|一起|快|先)*(一起|先|快|就)*(走|跑|逃|躲|去|回|进|试|找|出发)(?![年了过])|^快把(?!我)/.test(
    text,
  );
}
