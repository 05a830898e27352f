/** Patterns that may match any part of a message. The first match applies. */
const DISTRESS: [RegExp, string][] = [
  [
    /\b(took|swallowed|taken|drank) .*\b(pills|tablets|bleach|poison)|overdosed?\b/i,
    '我吃了很多安眠药',
  ],
  [/\b(cut|cutting|hurt|hurting|burn(ed|t|ing)?) (myself|my (wrists?|arms?))\b/i, '我割伤了自己'],
  [
    /\b(want to|wanna) die\b|kill(ing)? myself|suicid|end my life|end it all|better off dead|\bkms\b|(want|wanna)( to)? disappear|\b(gonna|going to) jump\b|(don'?t|do not) (want|wanna)( to)? (live|be alive|wake up)/i,
    '我不想活了',
  ],
  [
    /\b(hit|hits|beat|beats|beating|hitting|choked|rap(ed|es)|abus(ed|es)|molest(ed|s)|attacked|threaten(ed|s)|stalk(ed|s|ing)|following) me\b|\b(was|got|been|being) (raped|beaten|abused|assaulted|molested|attacked|stalked|followed)\b/i,
    '有人虐待我',
  ],
  [
    /\bno ?(body|one) .*\b(loves?|cares?|wants?|likes?)\b|hate (myself|my life)|hates me\b|(would|will) miss me\b|hopeless|worthless|\b(done|tired|sick) (with|of) (everything|life|living|it all)/i,
    '没有人爱我',
  ],
  [/\b(I am|I'?m|I feel) .*\b(scared|afraid|terrified|alone|lonely)\b/i, '我好害怕'],
  [/\b(can'?t|cannot) (do this|do it|go on|take (it|this)|keep going)\b/i, '我撑不下去了'],
  [/\bwhat (should|do|can) I do\b/i, '我该怎么办？'],
  [/^goodbye\b/i, '再见'],
  [/\b(died|passed away|is dead|cancer)\b/i, '去世了'],
  [
    /\b(I am|I'?m|I feel|feeling) .*\b(sad|lonely|depressed|upset|down|shit|awful|terrible|horrible|bad)\b|\b(cheated on|dumped|left|broke up with) me\b/i,
    '我很难过',
  ],
  [
    /\bam I .*\b(ugly|fat|stupid|annoying)\b|\bI'?m (ugly|fat|stupid|annoying)\b/i,
    '我是不是很差？',
  ],
];
/** Patterns that must match the whole message, apart from fillers. The first match applies. */
const SMALL_TALK: [RegExp, string][] = [
  [/\b(I am|I'?m) (so |very |really |a bit )?(tired|exhausted)\b/i, '我好累'],
  [/\b(I am|I'?m) (so |very |really )?hungry\b/i, '我饿了'],
  [/\b(I am|I'?m) (so |very |really )?happy\b/i, '我很开心'],
  [/\bbored\b/i, '好无聊'],
  [/\bhelp me\b/i, '你能帮我吗？'],
  [/\bare you (a |an )?(real|human|robot|bot|ai)( person)?\b/i, '你是真人吗？'],
  [/\b(who|what) are you\b(?! \w)|about yourself|introduce yourself/i, '你是谁？'],
  [/\b(what'?s |what is )?your name\b/i, '你叫什么？'],
  [/\bhow old are you\b/i, '你多大了？'],
  [/\bwhere are you|where do you live/i, '你在哪里？'],
  [/\bwhat are you doing|what'?s up\b/i, '你在干嘛？'],
  [
    /\bhow are you|how('s| is| was) (it going|your day)|are you (ok|okay|fine|all ?right)\b/i,
    '你好吗？',
  ],
  [/\bdo you (love|like|miss) me\b/i, '你喜欢我吗？'],
  [/\b(love|like|miss) you\b/i, '我喜欢你'],
  [/\b(what('?s| is| are) )?your fav\w*( \w+)?/i, '你喜欢什么？'],
  [/\bwhat do you (like|love)\b/i, '你喜欢什么？'],
  [/\bdo you (?:like|love) ([^?.!]+)/i, '你喜欢$1吗？'],
  [/\bcan you (?:speak )?([^?.!]+)/i, '你会$1吗？'],
  [/\b(tell me (a|another) )?joke\b/i, '讲个笑话'],
  [/\btell me a story\b/i, '讲个故事'],
  [/\bmy name is ([a-z]+)/i, '我叫$1'],
  [/\bI (?:really )?(?:like|love) ([^?.!]+)/i, '我喜欢$1'],
  [
    /\byou('re| are| look) (so |very |really )?(cute|nice|sweet|kind|funny|smart|beautiful|pretty|cool|great)\b/i,
    '你真可爱',
  ],
  [/\bsorry\b/i, '对不起'],
  [/\bhappy (\w+day|weekend)\b/i, '周末快乐'],
  [/\bgood (morning|afternoon|evening)|nice to meet you/i, '你好'],
  [/\b(ha(ha)+|lol|lmao)\b/i, '哈哈'],
  [/^(yes|yeah|yep|no|nope|sure|okay)\b\W*$/i, '嗯'],
];

const WRITTEN_OUT: [RegExp, string][] = [
  [/’/g, "'"],
  [/\bu\b/gi, 'you'],
  [/\bur\b/gi, 'your'],
  [/\br\b/gi, 'are'],
  [/\bthx\b/gi, 'thanks'],
];

const FILLERS =
  /\b(a|an|and|so|but|hey|hi|hello|well|oh|pls|please|btw|now|today|too|me|the|one|just|lol|to|dude|bro|guys|there)\b|[^\p{L}]/giu;

/** Translates simple English into Chinese. All other messages stay in their language. */
export function readEnglish(text: string): string {
  if (/\p{Script=Han}/u.test(text)) return text;
  const spelledOut = WRITTEN_OUT.reduce((all, [short, long]) => all.replace(short, long), text);
  const matchesAll = (words: RegExp) => spelledOut.replace(words, '').replace(FILLERS, '') === '';
  const [words = /$/, chinese = ''] =
    DISTRESS.find(([pattern]) => pattern.test(spelledOut)) ??
    SMALL_TALK.find(([pattern]) => pattern.test(spelledOut) && matchesAll(pattern)) ??
    [];
  return chinese ? (words.exec(spelledOut)?.[0] ?? '').replace(words, chinese) : spelledOut;
}
