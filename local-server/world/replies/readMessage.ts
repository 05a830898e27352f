import { collectVisibleText } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { ABOUT_CHARACTER, type SpeechTopic } from './commonLines';
import { anyOf, type Distress, findDistress } from './distressWords';
import { FOOD, isEveryday, namesEverydayThing, removeEverydayThings } from './everydayWords';
import { readEnglish } from './readEnglish';

/** What a character understands of a message. */
export type ParsedMessage = {
  topic: SpeechTopic;
  text: string;
  /** The kind of item that the user asks for, such as an image. */
  requestedType?: ContentItemType;
  /** The kind of distress that the user mentions, if any. */
  distress?: Distress;
};

const TOPIC_BY_DISTRESS: Record<Distress, SpeechTopic> = {
  selfHarm: 'wounded',
  wishToDie: 'grave',
  injury: 'wounded',
  rage: 'enraged',
  violence: 'attacked',
  loss: 'sad',
  despair: 'sad',
  fear: 'sad',
};

const TOPIC_BY_ITEM: [ContentItemType, SpeechTopic][] = [
  [ContentItemType.Transfer, 'transfer'],
  [ContentItemType.Image, 'picture'],
  [ContentItemType.Video, 'picture'],
  [ContentItemType.Sticker, 'sticker'],
  [ContentItemType.Location, 'place'],
];

/** Topics that take precedence over general questions. The first match applies. */
const CHECKED_FIRST: [SpeechTopic, RegExp][] = [
  ['silence', /^[\s.。…·，,、~～-]*$/g],
  [
    'idle',
    /^(嗯+|哦+|噢+|喔+|好+[的呀啊吧]?|行+|对+[的啊]?|是+[的啊]?|ok|知道了|可以|没错|懂了|没事|还[行好]吧?|一般般?吧?|算了|不用谢|不客气|不[好要是]?|没有|你猜|加油)[。！!~～.]*$/gi,
  ],
  ['idle', /无聊|聊(点|些|会儿?)(什么|别的)?|换个话题/g],
  ['greeting', /你?还?在(不在|吗|么)|有人在?[吗不]/g],
  [
    'pat',
    /(摸摸|拍拍|戳戳|揉揉|捏捏|抱抱|抱一下)(?!我)([你您]的?)?(头|肚子|耳朵|尾巴|爪子|肩膀?)?/g,
  ],
  [
    'real',
    /你(到底|究竟)?是?(不是)?(真人|真的人|ai|人工智能|机器人|程序|人类|活人|人机)|你是真的(假的|吗)/gi,
  ],
  ['gender', /你是?[男女][生的孩]?((还是|是)[男女][生的孩]?)?|是男是女/g],
  ['recall', /(?<!问)我(叫|是)(什么|谁)|(?<!会)记(得|住)我|我的名字(?=[吗?？])|我(喜欢|爱)什么/g],
  [
    'fond',
    /你(也|还|有没有)?(喜欢|爱|想)(不(喜欢|爱|想))?(过|念)?我|(喜欢|爱|想)(上|死)?[你您](?![做写的说唱拍们])了?|嫁给|娶我|亲亲|亲一[下个]|么么哒?|[❤💕😍😘]/gu,
  ],
  ['called', /你(到底|究竟)?叫什么(名[字儿]*)?|你的?名字|称呼|贵姓|叫你什么|怎么叫你/g],
  ['age', /[你您](今年|到底)?(多大|几岁|多少岁)(岁数|年纪)?|[你您]的?(年龄|年纪)/g],
  [
    'who',
    /你(到底|究竟|真的|又|现在)*是(谁|什么人|什么(?=$|[?？呀啊]))|你谁|介绍一?下?你?自己|你[是在]?[干做]?什么(的|工作|职业)/g,
  ],
  ['why', /(喜欢|爱)我什么|为什么(喜欢|爱)我/g],
  ['jokeWanted', /[讲说来]个?(冷|好笑的)?(笑话|段子)|逗我(笑|开心)?/g],
  [
    'story',
    /(给我)?[讲说听]+(一下|一?个|点)*(睡前|鬼|[你您]的?)?(自己|故事|小时候|以前|的事)+|你的(故事|过去|经历)|给我[讲说][讲说]|^(然后|后来|还有)呢|^(继续|接着)[说讲]/g,
  ],
  [
    'likes',
    /[你您]最?(喜欢|爱)[^我他她它]{0,6}(什么|哪[个种首]?)|喜欢什么|[你您](平时|都)?有?什么?(爱好|兴趣|特长)/g,
  ],
  [
    'plans',
    /(明天|周末|今晚|晚上|待会|等会|下班|假期|放假|接下来|下周)[你您]?[有想要会]?(干嘛|(干|做|打算|计划|安排|去)(什么|哪))|[你您](明天|周末|今晚)?有?什么?(打算|计划|安排)/g,
  ],
  ['doing', /(?<!以前.*)(干嘛|[干做忙]点?什么子?|忙吗|忙不?忙?)(?=[了呢啊呀]*[?？]?$)/g],
  [
    'where',
    /(?<!我.*)([在住]|从|老家是?)哪[里儿边个]*(疙瘩|城市|地方|来|人)?|你是哪里人|你的?(位置|地址)/g,
  ],
  ['weather', /天气(怎么样|好吗)|下[雨雪][了不]?[吗没]|几度|(?<!你.*)(冷不冷|热不热)/g],
  ['food', /吃点?什么(好|呢)|什么吃/g],
  [
    'meal',
    /吃(过|了|饭|饱|早饭|午饭|晚饭|东西|夜宵)+(吗|没|么|[?？])|饿(不饿|了?[吗没么])|吃的?什么/g,
  ],
  [
    'feeling',
    /今日可好|(你|您|最近|今天)(身体|腿脚|今天|最近|现在|还|都|过得|心情|脾气)*(还好|好吗|好么|怎么样|怎么了|没事[吧吗]|不?(开心|高兴|舒服)([吗么不]|(?=[?？])))/g,
  ],
  [
    'whether',
    /[你您]有(对象|女朋友|男朋友|老婆|老公)|[你您]是?(单身|结婚)|是人(?=还)|还是人|^[你您][也最还]?(喜欢|爱|害?怕|养|玩)[^我他她它什哪吗么没不]{2,6}(?=[吗么没不]?[?？]?$)|^[你您]会(弹|画|写|骑|织|煮|炒|滑|吹|踢|修|包|种|缝)[^我他她它]{1,5}(?=[吗么没不]?[?？]?$)|([你您](那[里边儿])?[会能也敢今天现在]*|陪聊)(喝酒|抽烟|怕黑|无聊|[累困冷热渴])/g,
  ],
  ['clock', /现在几点|几点了|今天(几号|星期几|周几)/g],
  ['sorry', /对不起|抱歉|不好意思|我错了/g],
  [
    'insult',
    /[你您][真好太很怎么这]*(笨蛋?|蠢|傻[子瓜逼]?|丑|烦|讨厌)|讨厌你|^(笨蛋|傻[瓜逼]|骗子|闭嘴|滚)/g,
  ],
  [
    'praise',
    /[你您](今天|今晚)?[字歌话]?([写画唱做讲说]话?[得的]?)?[真好太很怎么这]*(厉害|有意思|好笑|搞笑|好看|好听|漂亮|可爱|美|酷|棒|温柔|聪明|帅|有趣|逗)(?![吗么不])|[你您]([真太]|怎么这么)好(?!笑)|👍/gu,
  ],
];

const GOOD_NEWS =
  /升职|加薪|[涨发](工资|奖金)|考上|考下来|录取|上岸|当场发|offer|中奖了|抽中|抢到票|赢了|(考试|面试|答辩|[初复]试|科目.|[四六]级|签证|考研|论文)[都也]?(通过|过(?!了?[一二三四五六七八九十几很好多程\d])了?|交了|[考写]完了)|([爸妈爷奶]+的?)?手术很?(成功|顺利)|驾照到手|拿.{0,2}驾照|出院|康复了|恢复得.{0,3}好|找到.{0,4}工作|(?<![遛带陪].{0,3})[它猫狗咪].{0,3}(找到|回来)了|找[到回]它了|自己.{0,2}回来了|终于下班|^下班[啦了]|周五[啦了]|[明今]天休息|一把过|全过(?!程)|放假[了啦]|升[组班店]长|第一名|[五绝]杀|通关|[生添]了个?.{0,2}(女儿|儿子|闺女|宝宝)|(?<!要)当[爸妈舅姑姨]+了/;
const GLADNESS = /好消息|开心|高兴|太[好棒]了|好[耶诶]/;

const CHECKED_LAST: [SpeechTopic, RegExp][] = [
  ['goodnight', /晚安|困死?了?|[去先]?睡(觉去?)?了|good ?night/gi],
  [
    'bye',
    /再见|拜拜?|先走了|下线|回头聊|回聊|下次聊|明天见|回见|先忙|先撤|先?去(洗澡|忙|吃饭)了|^bye\b|^88+$/gi,
  ],
  ['happy', new RegExp(`${GOOD_NEWS.source}|${GLADNESS.source}|生日`, 'g')],
  ['sad', /好累|累了|累[死成瘫]了?|(?<!你.{0,3})烦死?|加班|倒霉|气死|\bemo\b/gi],
  ['thanks', /谢谢你?|多谢|感谢|谢啦|谢了|thanks?( you)?/gi],
  ['wishes', /(生日|新年|春节|节日|中秋|圣诞|元旦|周末)快乐|恭喜发财/g],
  ['joke', /哈哈+|笑死我?|嘿嘿+|嘻嘻+|233+|[😂🤣😆]/gu],
  [
    'greeting',
    /[你您]们?好|嗨|哈[喽啰]|^喂+|早[安啊呀]|^早$|^(hi|hey|hello)|我又?(回?来|下班|放学|到家|回家)[了啦]|(早上|上午|中午|下午|晚上)好/gi,
  ],
  ['cold', /冷(?![面饮])死?|下雪天?|降温|冻死?/g],
  ['hot', /热(死|成狗)?|晒黑?|中暑/g],
  ['rain', /下[大暴]?雨天?|暴雨|淋[湿雨]|台风|没带伞|大雨/g],
  ['weather', /天气|气温|出?太阳|刮风|[风雨雪][好很真]大|[晴阴]天/g],
  ['food', new RegExp(`[饿渴馋](死|了)|好[饿渴馋]|${FOOD}`, 'g')],
];

/**
 * Harmless topics. They can be recognised even if clauses about the character contain unknown
 * words.
 */
const LIGHT: readonly SpeechTopic[] = [
  'pat',
  'fond',
  'insult',
  'praise',
  'thanks',
  'joke',
  'greeting',
  'goodnight',
  'food',
];

/** Signs that a message about the character may really be about the user's distress. */
const HEAVY = /[药刀死疼痛血命]|最后/;

/**
 * Negations, other people and signs of bad news. A message that contains any of them may be serious
 * even if it sounds cheerful, as in "好耶，又一个人过生日".
 */
const TROUBLE = anyOf(
  '(?<!特)别|(?<!刚)才|(?<!生)活|抢(?!到)|摸(?!鱼)|惨(?!了)|打[我了人]|(?<!^)哥',
  '[他她叔被信不没却但离走见陪送卖死亡命血疼痛伤病癌药剂毒酒刀绳楼桥河江跳割吞咽抠吐瘦胖饿肿胸喉哭泪怕恨难累烦苦悲愁慌急吓怒丧崩溃撑熬扛救危险黑孤独空倒躲藏偷逼骂揍跪罚摔砸撕剪烧扔丢锁抖喘晕昏欠借债贷赔骗赌催裁输毙挂撤逃滚错罪害坏糟恶遗埋坟墓葬脱掐掉闭又密托甩舅撞腕厕梦断废瘸瞎残僵咬扭崴烫溅碎亏弊]',
  '[只就][有是能剩吃喝想会我]|[就于](可以|能)|去找|还[存留剩在]|[都全]给|里.{0,2}[加放下]了|[往让叫把对]我|我房间|[存留]着|关机',
  '骨折|切.{0,2}手|过敏|拉肚|[进去]医院|追尾|出事|截肢|火化|天堂|安详|精神科|天台|铁轨|[凉黄老硬翻]了|跑了(?![一二三四五六七八九十几半\\d])',
  '一半|前[任男女夫妻]|对[面手方]赢|生气|[最之以从]前|最后|再也|分手|天上|结束|安排|安乐|准备|决定|一个人|有人|老师|教练|陌生',
);

/** Whether at least the subject of each clause is understood and there is no sign of trouble. */
const isPlain = (text: string): boolean =>
  !TROUBLE.test(removeEverydayThings(text)) &&
  splitClauses(text).every(
    (clause) => isHarmless(clause) || namesEverydayThing(clause) || GOOD_NEWS.test(clause),
  );

export const isSmallTalk = (text: string): boolean => namesEverydayThing(text) && isPlain(text);

export const isGoodNews = (text: string): boolean =>
  GOOD_NEWS.test(text) && !/想|等|如果|希望/.test(text) && isPlain(text);

export const splitClauses = (text: string): string[] =>
  text.split(/[\s，。！,!~～]+/).filter(Boolean);

/** Kinds of questions. The first match applies. */
const QUESTION_KINDS: [SpeechTopic, RegExp][] = [
  ['why', /为什么|为何|怎么会|凭什么/],
  ['when', /什么时候|几点|多久|哪天|何时|几时/],
  ['question', /^(?!.*我).*[你您].*(什么|谁|哪|多少|几|呢$)/],
  ['how', /怎么(?!样)(?![都也])|如何|怎样/],
  ['question', /(?<!不算)(什么|谁|哪(?!个|种))(?![都也])|多少|(?<![了这那好])几/],
  [
    'whether',
    /(.)不\1|([吗么没不吧]|没有)(?=$|[?？\s])|[^\s我你他她它们，]还是[^\s很有觉想要会不]|有没有|哪[个种]|怎么样|[?？]$/,
  ],
];

const REQUEST_WORDS: [ContentItemType, RegExp][] = [
  [ContentItemType.Image, /[看发拍来][你我个一点张的]*(照片|自拍|图)(看看)?|拍一?张照?片?/g],
  [
    ContentItemType.Audio,
    /发[你我个一点条段]*语音|[给跟和]我[再也]?[打通]个?(电话|语音)|[跟和对]我说(句|几句)话|[你您][有的]*没?有?(声音|语音)|听[听你一下的]*声音|唱(?!了)[首个一]*歌?|[念说]给我听/g,
  ],
  [
    ContentItemType.Location,
    /[你您][人现在家住的]*(在哪[里儿]?|位置|地址)|发个?定位|^在哪[里儿]?/g,
  ],
  [
    ContentItemType.Transfer,
    /^(你|快|再|能|可以|求|我要|我想要)*([发给来][我个点]*)+(红包|钱)|转账|请我/g,
  ],
  [ContentItemType.Sticker, /发?个?表情包?|斗图|贴纸/g],
];

const TOPIC_BY_REQUEST: Partial<Record<ContentItemType, SpeechTopic>> = {
  [ContentItemType.Image]: 'shown',
  [ContentItemType.Audio]: 'spoken',
  [ContentItemType.Transfer]: 'given',
  [ContentItemType.Sticker]: 'given',
};

export function readMessage(items: readonly ContentItem[]): ParsedMessage {
  const special = TOPIC_BY_ITEM.find(([type]) => items.some((item) => item.type === type));
  const text = collectVisibleText(items);
  const parsed = readText(text);
  if (!isHarmless(text)) return parsed;
  if (special) return { topic: special[1], text };
  const isSpoken = items.some(({ type }) => type === ContentItemType.Audio);
  return isSpoken && parsed.topic === 'unknown' ? { ...parsed, topic: 'voice' } : parsed;
}

/** A form of address at the start, as in "宋老师好" and "大爷您身体好吗". */
const LEADING_TITLE =
  /^\p{Script=Han}?(老师|医生|护士|师傅|大[哥姐爷娘侠夫]|阿[姨婆]|叔叔?|哥哥?|姐姐?|老板娘?|大家)(?=好|[你您]|来[个碗份杯点])[你您]?/u;

/** Finds out what a text is about. Distress of the kind `except` is ignored. */
export function readText(said: string, except?: Distress): ParsedMessage {
  const text = writeOut(said);
  const distress = findDistress(text, except);
  if (distress) return { topic: TOPIC_BY_DISTRESS[distress], text, distress };
  const kind = findByWords(QUESTION_KINDS, text);
  if (!isHarmless(text)) return { topic: readInPart(text, kind), text };
  const requestedType = findByWords(REQUEST_WORDS, text);
  const priorityTopic =
    (requestedType && TOPIC_BY_REQUEST[requestedType]) ?? findByWords(CHECKED_FIRST, text);
  // Questions such as "可以吗" and "我该去吗" don't say what they are about, so a yes could approve
  // anything.
  const questionTopic =
    kind && !namesEverydayThing(text) ? (concernsCharacter(text) ? 'asked' : 'question') : kind;
  return {
    topic: priorityTopic ?? questionTopic ?? findByWords(CHECKED_LAST, text) ?? 'unknown',
    text,
    requestedType,
  };
}

/**
 * Returns the topic of a message with unknown words. Laughter and other light topics are ignored if
 * the rest of the message may be serious, as in "哈哈 又添了三道".
 */
function readInPart(text: string, kind: SpeechTopic | undefined): SpeechTopic {
  if (/^\P{Script=Han}*[a-z]{3}\P{Script=Han}*$/iu.test(text)) return 'foreign';
  const clauses = splitClauses(text);
  const clear = clauses.filter((clause) => isHarmless(clause) || concernsCharacter(clause));
  const characterTopic = clear
    .map((clause) => findByWords(CHECKED_FIRST, clause))
    .find((topic) => topic && ABOUT_CHARACTER.includes(topic));
  const isHeavy = HEAVY.test(text);
  if (characterTopic && !isHeavy) return characterTopic;
  const isGlad = (GLADNESS.test(text) || /终于|找到了/.test(text)) && isSmallTalk(text);
  if (!kind && (isGlad || isGoodNews(text))) return 'happy';
  if (isHeavy || clear.length < clauses.length) return kind ? 'question' : 'unknown';
  const light = findByWords(
    [...CHECKED_FIRST, ...CHECKED_LAST].filter(([topic]) => LIGHT.includes(topic)),
    text,
  );
  return light ?? (kind ? 'asked' : 'unknown');
}

export const concernsCharacter = (text: string): boolean =>
  /(?<!说.{0,8})[你您](?!觉得|说)/.test(text) && !/[我他她它]/.test(text);

/** Whether all words of the text are known to be harmless. */
export function isHarmless(said: string): boolean {
  const words = [...REQUEST_WORDS, ...CHECKED_FIRST, ...CHECKED_LAST].map(([, pattern]) => pattern);
  const text = writeOut(said)
    .replace(/(.)[不没]\1/g, '$1')
    .replace(/[没不](?=[\s?？]|$)/g, '');
  return isEveryday(words.reduce((rest, pattern) => rest.replace(pattern, ' '), text));
}

/** A form of address at the end, as in "在干嘛呢姐". */
const TRAILING_TITLE = /(?<=[呢啊吗呀吧没不])(姐姐?|哥哥?|大[爷侠夫]|师傅|老板娘?)$/;

/** Rewrites colloquial Chinese and simple English in a standard form. */
const writeOut = (said: string): string =>
  readEnglish(said.trim())
    .replaceAll('啥', '什么')
    .replaceAll('咋', '怎么')
    .replaceAll('咯', '了')
    .replaceAll('想鼠', '想死')
    .replace(LEADING_TITLE, '你')
    .replace(TRAILING_TITLE, '');

function findByWords<T>(table: [T, RegExp][], text: string): T | undefined {
  return table.find(([, words]) => text.search(words) >= 0)?.[0];
}
