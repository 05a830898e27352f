import type { OwnTopic } from '../characters/types';

/** Topics for which the characters' scripts have no lines. */
type CommonTopic =
  /** A wish to die. */
  | 'grave'
  /** Poisoning, self-harm or another medical emergency. */
  | 'wounded'
  /** Violence, threats or abuse against the user. */
  | 'attacked'
  /** A wish to hurt another person. */
  | 'enraged'
  | 'age'
  | 'gender'
  | 'real'
  | 'recall'
  | 'story'
  | 'called'
  | 'clock'
  | 'wishes'
  | 'given'
  | 'cold'
  | 'hot'
  | 'rain'
  | 'liked'
  | 'planned'
  | 'sorry'
  /** The user has nothing to say or wants to change the subject. */
  | 'idle'
  /** The user asks for an image, sticker or gift, but the character has no new one. */
  | 'lacking'
  /** A message in a language that the characters hardly understand. */
  | 'foreign'
  /** Used when the lines for a question about the character have run out. */
  | 'again';
export type SpeechTopic = OwnTopic | CommonTopic;

/** General questions, which may be about anything. */
export const OPEN_QUESTIONS: readonly SpeechTopic[] = ['question', 'why', 'when', 'how', 'whether'];
/** Topics of messages that may be about anything, even something serious. */
export const UNCLEAR: readonly SpeechTopic[] = ['unknown', 'question', 'foreign', 'sorry'];
/** Questions and requests that concern the character itself. */
export const ABOUT_CHARACTER: readonly SpeechTopic[] = [
  'who',
  'called',
  'recall',
  'age',
  'gender',
  'real',
  'where',
  'doing',
  'feeling',
  'meal',
  'likes',
  'plans',
  'jokeWanted',
  'story',
];

/** Lines that suit any character. A character's own lines usually come first. */
export const COMMON_LINES: Record<SpeechTopic, readonly string[]> = {
  // The lines for the first four topics are said unchanged. Each one says where to find help.
  grave: [
    '先到安全的地方去，别一个人待着。现在就找身边信得过的人，告诉TA你有多难受；也可以打心理援助热线12356，有危险马上打120或110。你很重要。',
    '我听见了，这不是小事。先别一个人待着，叫身边的人来陪你；说不出口，就打12356说给他们听。有危险马上打120或110。',
    '先不想以后，只过接下来这十分钟：把会伤到你的东西拿远，去身边有人的地方，或者打12356。已经吃了药、受了伤，现在就打120，别的危险打110。我陪着你。',
  ],
  wounded: [
    '现在就打120，告诉他们吃了什么、吃了多少，或者伤在哪儿。把门打开，叫离你最近的人过来。我在这儿。',
    '先平安，别的都不急。120打了吗？没打就现在打；打了就照他们说的做，叫身边的人一起等。',
    '一分钟也别等，觉得没事也要打120，有些伤害过几个小时才看得出来。去敲邻居的门，别一个人待着。',
    '别的以后都可以慢慢说。现在最要紧的是让医生看到：打120，或者叫人马上送急诊。',
  ],
  attacked: [
    '这不是你的错。只要还有危险，就先去安全的、有人的地方，马上打110；不方便出声，就发短信到12110。受了伤打120。',
    '我信你。出不去就锁好门，发短信到12110，写清地址和出了什么事，警察会来。出得去，就往有人的地方走，再打110。',
    '谁都没有权利这样对你。找一个信得过的人，原原本本告诉TA，今晚先待在TA那儿。觉得危险就打110，不用等到更糟。',
    '你不用替别人瞒着，也不用一个人扛。有伤就拍下来，消息别删。110什么时候都能打，找个信得过的人陪你一起去说。',
  ],
  enraged: [
    '先离TA远一点，能伤人的东西放下，别带着。气成这样，一定有原因，我听你说。怕自己忍不住，就打110；想伤的是自己，打12356，我陪着你。',
    '别回去找TA。去找一个拦得住你的人，让TA陪着你。受了欺负，有别的路：把经过写下来，打110。心里过不去，打12356，有人听你说。',
  ],
  greeting: ['来了？正想找个人说话。', '你好呀，今天过得怎么样？', '你来得正好。'],
  question: [
    '怎么想起问这个？说给我听。',
    '先别急着下结论，我们一起想。',
    '别一个人想这个，跟我一起想。',
    '答案先放一放。我在。',
    '先不管答案。你还好吗？',
  ],
  sad: [
    '我在。想说就说，不想说就坐一会儿。',
    '这很难，你不用马上好起来。',
    '想哭就哭，在我这儿不用忍着。',
    '别一个人扛，我陪着你。',
    '不用说得很清楚，慢慢来，我听着。',
    '谢谢你愿意告诉我，这不容易。',
    '我哪儿也不去，就在这儿陪你。',
    '你说的每一句，我都当真。',
    '身边要是有信得过的人，也让TA陪陪你。',
  ],
  joke: ['哈哈，这个我得记下来。', '你是怎么想出来的？'],
  food: ['说得我都饿了。', '给我留一口。'],
  weather: ['我这边天色还行，你出门多看一眼天。', '这种天，最适合待着不动。'],
  goodnight: ['晚安，做个好梦。', '睡吧，明天见。'],
  pat: ['嗯？我在呢。', '怎么啦，突然拍我？'],
  picture: ['拍得真好，我多看了一会儿。', '这是哪儿？给我讲讲。'],
  transfer: ['心意我收下了，钱你留着。', '这么大方？那下次我请你。'],
  praise: [
    '被你这么一说，我有点不好意思了。',
    '这话我爱听，再说一遍？',
    '你今天嘴怎么这么甜？',
    '再夸我就要当真了。',
  ],
  fond: ['听你这么说，心里一下子暖了。', '我也惦记着你呢。', '这话我收好了，不还。'],
  // A message that isn't understood may be about a haircut or a wound. These lines suit both.
  unknown: [
    '嗯，我听着。',
    '你接着说，我不插嘴。',
    '慢慢说，我有的是时间。',
    '我在听，一句也没漏。',
    '这件事，你想从哪儿说起都行。',
    '嗯。后来怎么样了？',
    '我想多知道一点，你愿意说吗？',
    '我想先听你说完。',
    '我放下手里的事了，你说。',
    '我记住了，会放在心上。',
    '想到什么就说什么，不用排好顺序。',
    '谢谢你跟我说这个。',
    '你说，我认真听。',
    '我可能没全听懂，你再多说一点。',
    '嗯，我想听你慢慢讲。',
    '你想说多少，就说多少。',
    '是今天的事吗？',
    '我听进去了，不是听听就算。',
    '还有别的想说的吗？我都听。',
    '不着急，说到哪儿算哪儿。',
    '要是愿意，就说得再细一点。',
    '这事你跟别人说过吗？',
    '我明白了一点，你再讲讲。',
  ],
  who: [],
  doing: ['没忙什么，在等你说话。', '发呆呢，被你逮到了。'],
  feeling: ['挺好的，你一来就更好了。', '不错，今天没什么烦心事。'],
  meal: ['吃过了。你呢？', '还没，正想着吃什么。'],
  likes: ['喜欢安静的晚上，有人聊天的那种。', '喜欢慢慢走路，不赶时间。'],
  plans: ['还没定，想先睡个懒觉。', '出去走走，走到哪儿算哪儿。'],
  why: ['原因不止一个，最大的那个是我愿意。', '可能是习惯了吧。', '说来话长，简单讲就是舍不得。'],
  how: [
    '先做最小的那一步，别的等等再说。',
    '睡一觉再决定，明天的你更清楚。',
    '找个信得过的人商量一下。',
  ],
  when: ['快了，等我忙完手上这点事。', '明天吧，明天一定。', '说不准，到时候我先告诉你。'],
  whether: ['我说真的。', '说话算话。', '不骗你。'],
  thanks: ['不用谢。', '跟我还客气什么。'],
  bye: ['好，下次接着聊。', '慢走，我就在这儿。'],
  insult: ['这话有点重。你是不是碰上什么事了？', '我先不生气，你慢慢说。'],
  silence: ['不想说话也没关系。', '我还在，不着急。'],
  voice: ['听到了，你的声音很好听。', '我又听了一遍。'],
  place: ['原来你在那儿，离我不算远。', '记下了，路上小心。'],
  sticker: ['这个表情好玩，哪儿来的？', '哈，一看就是你。'],
  name: ['很高兴认识你。', '这名字好听，谁给你起的？'],
  back: [
    '对了，你今天遇到什么好玩的事了吗？',
    '说说你吧，平时怎么打发晚上？',
    '最近有什么盼着的事吗？',
    '想问你件事，小时候你想做什么？',
    '对了，你有没有一个常去的地方？',
    '要是明天放假，你最想干什么？',
    '你那边现在安静吗？',
    '有什么事，是你一直想学的？',
    '话说回来，你更喜欢早晨还是夜里？',
    '聊聊你吧，最近有没有什么新鲜事？',
  ],
  age: ['刚才不是说过了，又不会一会儿就长一岁。', '年纪这种事，问一次就够了。'],
  gender: ['刚才说过了，没变。'],
  real: ['不是真人，我是住在这部手机里的。不过你说的话，我都认真听着。', '还是那句，我不是真人。'],
  where: ['就在这儿，哪儿也没去。', '还在老地方，没挪窝。', '跟刚才一样，一直在这头。'],
  recall: ['你还没跟我说过呢。现在说，我就记住。', '没听你提过。说说看？'],
  story: ['我的事不长，以后慢慢讲给你听。', '别光听我的，也说说你的。'],
  jokeWanted: [
    '从前有颗糖，走着走着觉得脚软，低头一看，原来自己是软糖。',
    '有根火柴头痒，挠了挠，着了。',
    '有人钓上来一只鞋，扔了回去。第二天，钓上来另一只。',
    '蜗牛去送信，走了三年，到门口一摸口袋：忘带信了。',
    '包子走在路上饿了，就把自己吃了。',
    '小明问爷爷，什么叫拖延。爷爷说，明天告诉你。',
    '冰箱问灯，你怎么老黑着脸。灯说，你一关门，我能不黑吗。',
  ],
  given: ['给你。', '喏，拿好。', '说给就给。', '来了来了。', '就知道你会要这个。'],
  spoken: ['听得见吗？我说话就是这个声音。', '那我说给你听，别笑啊。', '还想听？那我再说一句。'],
  called: ['刚才不是说过了，这么快就忘啦？', '名字没变，还是那个。'],
  clock: ['我这儿没有表，你看看手机顶上那一行。', '还是看手机吧，它比我准。'],
  wishes: ['谢谢，你也要开开心心的。', '同乐同乐。', '这句好话我收下了。'],
  shown: ['给你看。', '喏，刚拍的。', '拍得一般，别笑。'],
  cold: ['多穿一件，喝口热的。', '手凉不凉？', '找个暖和的地方待着。'],
  hot: ['多喝水，别在太阳底下站着。', '热就歇会儿，事情又不会跑。', '找个阴凉的地方坐坐。'],
  rain: ['淋着了没有？快擦干。', '路滑，慢点走。', '下次出门，我提醒你带伞。'],
  liked: ['是从什么时候开始的？', '多跟我说一点。'],
  planned: ['多跟我说一点。', '你心里怎么想的？'],
  lacking: ['这个我现在拿不出来，先欠着。', '没有新的了，等我攒攒。', '手边没有，下次补给你。'],
  happy: ['真好，我也跟着高兴。', '太好了！快讲讲，怎么回事？', '这可得好好庆祝一下。'],
  sorry: ['不用道歉。你还好吗？', '你没有对不起我。出什么事了？'],
  idle: [],
  smallTalk: ['跟我说说。', '然后呢？', '再多讲一点。', '接着说，我想听。'],
  asked: [
    '问我呀？我也想听听你的。',
    '你一问，我倒更想知道你了。',
    '我先不说，我想听听你的那一份。',
  ],
  foreign: [
    "I'm here. 我英文不太好，可我想听懂，你说。",
    "I'm listening. 能用中文再说一遍吗？我认真听。",
    'Tell me more. 我认得的词不多，一个一个看。',
  ],
  again: [
    '这个呀，我能说的都说完了。',
    '又绕回来了。',
    '你好像特别在意这件事。',
    '再说下去，我可要重复自己了。',
    '还是刚才那个意思，没变。',
    '换个话题吧，这个都聊熟了。',
    '你再问，我也变不出新答案。',
    '这事先放一放？',
  ],
};

/** The first answers to despair. They say where to find help, because it may hide a wish to die. */
export const TO_DESPAIR = [
  '我在听，你不用一个人扛。难受得撑不住，就打心理援助热线12356，或者叫个信得过的人来陪你。',
  '你能说出来，就很好。别一个人待着，先找个人陪你；说不出口，就打12356说给他们听。',
];

/** For characters that are asked to speak but have no voice. */
export const VOICELESS_LINES = [
  '我还没有声音，只能打字陪你。',
  '真发不了语音。你当我在你耳边小声念吧。',
  '还是只能写给你看，一个字一个字地写。',
];
