/** Common words of the characters' dialects and of English, with their translations. */
const WORDS: Record<string, string> = {
  'how are you': '你好吗',
  'good morning': '早上好',
  'good night': '晚安',
  'thank you': '谢谢你',
  'i miss you': '我想你',
  'see you tomorrow': '明天见',
  'see you': '再见',
  hello: '你好',
  hi: '嗨',
  thanks: '谢谢',
  yes: '是的',
  no: '不',
  ok: '好的',
  要得: '好的',
  莫慌: '别慌',
  莫急: '别急',
  莫: '别',
  巴适: '舒服',
  安逸: '舒服',
  咋个: '怎么',
  咋: '怎么',
  啥子: '什么',
  啥: '什么',
  哪个: '谁',
  落雨: '下雨',
  耍: '玩',
  晓得: '知道',
  瞅瞅: '看看',
  寻思: '想',
  今儿: '今天',
  昨儿: '昨天',
  自个儿: '自己',
  囝仔: '孩子',
  返来: '回来',
  水当当: '真漂亮',
  听无: '听不懂',
  免啦: '不用啦',
};

const LONGEST_FIRST = Object.keys(WORDS).sort((a, b) => b.length - a.length);
const ANY_WORD = new RegExp(
  LONGEST_FIRST.map((word) => (/^[a-z]/.test(word) ? `\\b${word}\\b` : word)).join('|'),
  'gi',
);

/** Translates into standard Chinese, word by word. Unknown words stay as they are. */
export function translate(text: string): string {
  return text.replace(ANY_WORD, (word) => WORDS[word.toLowerCase()] ?? word);
}
