import { collectVisibleText } from '@/shared/chat/content-items';
import { type ContentItem, ContentItemType } from '@/shared/chat/message-content';
import { ABOUT_SPEAKER, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { type Distress, findDistress } from './graveWords';
import { readEnglish } from './readEnglish';

/** What somebody has said, as far as a character understands it. */
export type Heard = {
  topic: SpeechTopic;
  text: string;
  /** All that was said, where the text is only the question in it. */
  whole?: string;
  /** What kind of thing they ask for. */
  wish?: ContentItemType;
  /** What they suffer, if they do. */
  distress?: Distress;
  /** No time for presents, nor for anybody's quirks. */
  isLoss?: boolean;
};

const TOPIC_BY_DISTRESS: Record<Distress, SpeechTopic> = {
  selfHarm: 'wounded',
  wishToDie: 'grave',
  injury: 'wounded',
  violence: 'attacked',
  loss: 'sad',
  despair: 'sad',
  fear: 'sad',
};

const TOPIC_BY_THING: [ContentItemType, SpeechTopic][] = [
  [ContentItemType.Transfer, 'transfer'],
  [ContentItemType.Image, 'picture'],
  [ContentItemType.Video, 'picture'],
  [ContentItemType.Sticker, 'sticker'],
  [ContentItemType.Location, 'place'],
];

/** Counts also where somebody weeps for joy; what others have, or what has failed, is none. */
const GOOD_NEWS =
  /^(?!.*((没(?!想到)|未|不).{0,2}|(别人|同学|朋友|以前|[他她]们|就我|给我).{0,6})(过|上|录|升|通|中|成|赢|涨|好了|offer)).*(升职|考上|录取|上岸|(面试|考试|答辩|[初复]试|科目.|[四六]级|签证|考研).{0,4}过线?(了|啦)(?!吗|没)|通过了|offer(?!.{0,3}(没|被|取消|黄))|中奖|成功了|赢了|涨工资|好消息|出院|康复|痊愈|退烧|良性|恢复得|手术.{0,4}(成功|顺利)|我们?(要|今天|明天|下个?月|终于|就)*(结婚|领证|订婚)(了|啦)|([修治医]好|找到|找到工作|活过来)(了|啦)(?!吗|没))/i;

/** The first that fits counts: what asks for an answer stands before what is only said. */
const TOPIC_WORDS: [SpeechTopic, RegExp][] = [
  ['silence', /^[\s.。…·,，、~～-]*$/],
  // About the character
  ['pat', /^(摸摸|拍拍|戳戳|揉揉|捏捏)(?!我)|^抱(抱|一下)/],
  ['greeting', /^(你?人?还?在(吗|么|不在)?|有人吗)[?？]*$/],
  ['real', /你(到底|究竟)?是?(不是)?(真人|真的人|ai|人工智能|机器人|程序|人类|活人|人机)/i],
  ['gender', /你是?(男|女)(生|的|孩)?(还是|吗|是)|是男是女/],
  ['recall', /(?<!问)我(叫|是)(什么|谁)|记(得|住)我|我的名字[吗?？]|我(喜欢|爱)什么/],
  [
    'fond',
    /你(也|会|还|有没有)?(喜欢|爱|想)(不(喜欢|爱|想))?(过|念)?我|(喜欢|爱|想)(上|死)?[你您](?![做写的说唱拍们老家爸妈爷奶])|(?<!不|没|能)在一起(?!的|了)|嫁给|娶我|^(亲亲|亲一|么么)|[❤💕😍😘]/u,
  ],
  ['called', /你(到底|究竟)?叫什么|你的?名字|称呼|贵姓|叫你什么|怎么叫你/],
  ['age', /你(今年|到底)?(多大|几岁)|你的?(年龄|年纪)/],
  [
    'who',
    /你(到底|究竟|真的|又|现在)*是(谁|什么(人|$|[?？呀啊]))|你谁|介绍.*自己|你是(干|做)|什么(工作|职业)|^你是.+吗/,
  ],
  ['jokeWanted', /(讲|说|来)个?.{0,3}(笑话|段子)|逗我/],
  [
    'story',
    /(讲|说)(一下|个|点)*(你|故事)(自己|的|$)|讲个?故事|你的(故事|过去|经历)|给我(讲|说)[讲说]|^(然后|后来|还有)呢|^(继续|接着)(说|讲)/,
  ],
  ['likes', /(喜欢|爱)(吃|喝|看|听|玩|做|干|去)?(什么|哪)|你.*(爱好|兴趣)/],
  [
    'plans',
    /(明天|周末|今晚|晚上|待会|等会|以后|下班|假期|放假|接下来|下周).*(干|做|打算|计划|安排|去哪).*[?？吗么嘛]|你.*(打算|计划|安排)/,
  ],
  ['doing', /(?<!以前|平时)(干嘛|干什么|做什么|忙什么|忙吗|忙不忙)(呢|啊|呀)?[?？]?$/],
  [
    'where',
    /(你|^)(人|现在|这会儿|家|住|还|是)*(在|住|从)*(哪里?儿?边?|什么地方)(的|来的?|人)?(呢|啊|呀)?[?？]*$|你的?(位置|定位|地址)|发个?定位|这是哪里?儿?(啊|呀|$)/,
  ],
  ['food', /我.*吃什么|吃什么(好|呢)|推荐.*(吃|菜)/],
  [
    'meal',
    /吃(过|了|饭|饱|早饭|午饭|晚饭|东西|夜宵)+(吗|没|么|[?？])|吃的?什么(?!都|也)|饿(吗|不饿|了吗|了没)/,
  ],
  ['weather', /天气|气温|(下雨|下雪|刮风|出太阳)(了|不下)?(吗|没|么|[?？])|会不会下/],
  [
    'feeling',
    /^(你|最近|今天|您|还)*(还好|好吗|好么|怎么样|开心吗|心情.*|过得.*)[吗么呀啊呢?？]*$/,
  ],
  [
    'feeling',
    /[你您].{0,2}(身体|最近)(还好|好吗|怎么样)|你(怎么了|没事吧|没事吗|不(开心|高兴|舒服)(吗|么|[?？]))/,
  ],
  ['clock', /现在几点|几点了|今天(几号|星期几|周几)/],
  // How somebody feels, and what they come or go with
  [
    'goodnight',
    /晚安|(?<!被|贫|围)困(死|了(?![吗么没]))|(?<!吗|没)睡了(?!吗|没)|去睡|睡觉了|good ?night/i,
  ],
  ['bye', /再见|拜拜|先走了|我走了|下线|回头聊|回聊|下次聊|先忙|先撤|^(bye|88)/i],
  ['sorry', /对不起|抱歉|不好意思|我错了/],
  [
    'insult',
    /你.{0,3}(笨|蠢|傻|丑|烦|无聊|垃圾|讨厌)(?!.*[吗不])|讨厌你|你.{0,2}有病|[你您](妈|全家)(死|没)了|^(?!.*(我|[他她]|有人|老[板师]|领导|说(?!话))|[^你您]*是).*(笨蛋|傻(子|瓜|逼|x)|滚(?![烫动烂圆])|闭嘴|白痴|去死|骗子|废物|神经病)/i,
  ],
  ['happy', GOOD_NEWS],
  [
    'sad',
    /(?<!你)(难过|伤心|好累|有点累|很累|累了|累[死成瘫]|\bemo\b|心态.{0,2}崩|好烦|烦死|心烦|委屈|压力|失眠|睡不着|分手|失恋|加班|被.{0,4}骂|骂(了|过)?我|难受|不开心|不高兴|不舒服|没考|没过|挂科|失败|倒霉|气死|生病|我.{0,4}[有得患]了?.{0,3}病|发烧|感冒|失业|被裁|离婚)(?![吗么])|[😭😢😔]/iu,
  ],
  ['thanks', /谢谢|多谢|感谢|谢啦|谢了|thank/i],
  [
    'praise',
    /(?<!我.{0,4}|^[^你您]*([他她它这那]|一[只个条件位]).*)(好看|好听|漂亮|可爱)(?!吗|么|不)|喜欢你[做写的说唱拍]|^([好真太](厉害|牛|强)|[画写拍做唱说]得[真太好])|你.{0,3}(厉害|怪好|美|酷|好棒|真棒|太棒|真好|温柔|聪明|帅|有趣)|👍/,
  ],
  // Whatever else can be asked
  ['why', /为什么|(喜欢|爱)我(什么|哪)|为何|怎么会|凭什么|干嘛(要|不)/],
  ['when', /什么时候|几点|多久|哪天|何时|几时/],
  ['how', /怎么(办|做|才|弄|去|写|说|选|跟|让|学)|如何|怎样|我.{0,4}(应该|要不要|该)/],
  [
    'whether',
    /(.)不\1|(吗|(?<![什怎多那这])么)[?？]*$|真的假的|[^我你他她]还是(?!很|有点|觉得|想)|有没有|[和跟与].+哪[个种]|怎么样[?？]?$|吧[?？]$|了没[?？]?$|(?<=..)(?<![我你他她它也都才还就并从来可决要差好].{0,1})(不|没)$|^(来|走|一起).{0,5}[?？]$|^[^我他她它]{0,3}[你您](会|能|有|要|喜欢|爱|想|敢|怕)[^什怎谁哪几多]*[?？]$/,
  ],
  ['question', /[?？]|(怎么|什么|谁|哪)(?![都也怕])|多少|第几|(?<![在着没还加正].*)呢$/],
  // Whatever else can be said
  [
    'happy',
    /(?<!不|没|装.{0,2}|以前.{0,4}|别人.{0,4}|[他她]们.{0,4})(开心|高兴)(?!不)|太好了|太棒了|好[耶诶]|放假了|^.{0,4}过(了|啦)(?!吗|没)|(我|今天|明天).{0,4}生日(?!快乐)/,
  ],
  ['wishes', /(生日|新年|春节|节日|中秋|圣诞|元旦|周末)快乐|恭喜发财/],
  ['joke', /哈哈|笑死|嘿嘿|233|[😂🤣😆]/u],
  [
    'greeting',
    /^(.{0,5}(?<![对跟和比祝了得是为])[你您]们?好([呀啊]|(?![^，,。！!~～\s]))|嗨|哈喽|哈啰|喂|早(安|啊|呀)?(?![^，,。！!~～\s])|hi|hey|hello)|我(下班|放学|到家|回家)了|(早上|上午|中午|下午|晚上)好|(我|又)(回)?来[了啦]|^.{0,3}([师长生姐哥婆叔爷姨娘傅]|老板|大家)好[呀啊]?(?![^，,。！!~～\s])/i,
  ],
  ['idle', /无聊|没意思|聊(点|些)(什么|别的)|换个话题/],
  [
    'idle',
    /^(嗯+|哦+|噢+|喔+|好+[的呀啊吧]?|行+|对+[的啊]?|是+[的啊]?|ok|知道了|可以|没错|懂了|没事|算了|不用谢|不客气|不[好要是]?|没有|你猜|加油)[。！!~～.]*$/i,
  ],
  ['foreign', /^\P{Script=Han}*[a-z]{3}\P{Script=Han}*$/iu],
];

/** What may stand in any sentence, and is its topic only where the sentence tells nothing else. */
const SMALL_WORDS: [SpeechTopic, RegExp][] = [
  ['cold', /冷(?!静|笑|门|战)|下雪|降温|冻/g],
  ['hot', /热|晒黑?|中暑/g],
  ['rain', /下雨|暴雨|淋[湿雨]|台风|没带伞|大雨/g],
  ['weather', /出?太阳|刮风|晴天?|阴天/g],
  [
    'food',
    /吃|喝|饿|[早午晚]?饭|早餐|夜宵|火锅|奶茶|咖啡|蛋糕|好香|牛肉|米线|[面粥粉肉鱼虾菜汤饼糖瓜茶鸡鸭蛋]|饺子|包子|馒头|水果/g,
  ],
];
const FILLERS =
  /今天|昨天|昨晚|刚刚?|现在|外面|这里|这边|早上|中午|晚上|天气?|有点|一[碗顿个杯份]|[我又都也好很太真大还在想要就到过死坏了得啊呀呢吧哦啦的\s\p{P}]/gu;

const WISH_WORDS: [ContentItemType, RegExp][] = [
  [ContentItemType.Image, /(看|发|拍|来)[^了]{0,5}(照片|自拍|图)|拍一?张/],
  [
    ContentItemType.Audio,
    /发.{0,3}语音|[给跟和]我[再也]?[打通]个?(电话|语音)|[跟和对]我说(句|几句)话|你.{0,4}没有?(声音|语音)|听.{0,4}声音|唱(首|个|一)|(念|说)给我听/,
  ],
  [ContentItemType.Location, /你.{0,4}(在哪|位置|地址)|发.{0,3}定位|^在哪/],
  [
    ContentItemType.Transfer,
    /^(?!.*([他她们人板爸妈不]给|给[他她别])).*(发|给|来)[^不了]{0,4}(红包|钱)(?!了|就)|转账|没钱|(^|[你您那就次])请我|借我.{0,4}[钱块百千十]/,
  ],
  [ContentItemType.Sticker, /表情|斗图|贴纸/],
];

const TOPIC_BY_WISH: Partial<Record<ContentItemType, SpeechTopic>> = {
  [ContentItemType.Image]: 'shown',
  [ContentItemType.Audio]: 'spoken',
  [ContentItemType.Transfer]: 'given',
  [ContentItemType.Sticker]: 'given',
};

/** What somebody has to say counts for more. */
const AFTER_GREETING = /^\S{1,8}[，,。！!~～\s]+(.{6,})$/s;

export function readMessage(items: readonly ContentItem[]): Heard {
  const thing = TOPIC_BY_THING.find(([type]) => items.some((item) => item.type === type));
  const text = collectVisibleText(items);
  const heard = readText(text);
  if (thing && !heard.distress) return { topic: thing[1], text };
  const isSpoken = items.some(({ type }) => type === ContentItemType.Audio);
  return isSpoken && heard.topic === 'unknown' ? { ...heard, topic: 'voice' } : heard;
}

export function readText(said: string): Heard {
  // Spoken forms are written out.
  const text = readEnglish(said.trim()).replaceAll('啥', '什么').replaceAll('咋', '怎么');
  const heard = readWords(text);
  const [, rest] = (heard.topic === 'greeting' && AFTER_GREETING.exec(text)) || [];
  return rest ? { ...readWords(rest), whole: text } : heard;
}

function readWords(text: string): Heard {
  const distress = findDistress(text);
  if (distress) {
    const topic = TOPIC_BY_DISTRESS[distress];
    return { topic, text, distress, ...(topic === 'sad' && { isLoss: true }) };
  }
  const topic = findByWords(TOPIC_WORDS, text) ?? findSmallTopic(text);
  const wish = findByWords(WISH_WORDS, text);
  const wished = wish && TOPIC_BY_WISH[wish];
  if (!topic && !wished) return findQuestion(text) ?? { topic: 'unknown', text, wish };
  return { topic: wished ?? topic ?? 'unknown', text, wish };
}

/** Several sentences often come in one message, with a space or nothing more between them. */
function findQuestion(whole: string): Heard | undefined {
  return whole
    .split(/[，。！,!\s]+/)
    .map((text) => ({ topic: findByWords(TOPIC_WORDS, text) ?? 'unknown', text, whole }))
    .findLast(({ topic }) => [...OPEN_QUESTIONS, ...ABOUT_SPEAKER].includes(topic));
}

function findSmallTopic(text: string): SpeechTopic | undefined {
  return SMALL_WORDS.find(([, words]) => {
    const rest = text.replace(words, '');
    return rest !== text && rest.replace(FILLERS, '') === '';
  })?.[0];
}

function findByWords<T>(table: [T, RegExp][], text: string): T | undefined {
  return table.find(([, words]) => words.test(text))?.[0];
}
