import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { createWorld } from '../../world';
import { writeMoment } from '../moments/writeMoment';
import { COMMON_LINES, isDanger, type SpeechTopic } from './commonLines';
import { EMPTY_MEMORY } from './memory';
import { makePersona, type Persona } from './persona';
import { readText } from './readMessage';
import { speak } from './speak';
import { suggestReplies } from './suggestReplies';

function talk(persona: Persona, messages: readonly string[]): string[] {
  let memory = EMPTY_MEMORY;
  return messages.map((text) => {
    const speech = speak(persona, memory, readText(text));
    memory = speech.memory;
    return speech.lines.join('\n');
  });
}

const { works } = createWorld();

function personaOf(key: string): Persona {
  const work = works.findByKey(key);
  if (work?.draft.mode !== 'character') throw new Error(`No character is called ${key}`);
  return makePersona(work.draft, work.voice);
}

/** Returns the draft of a user's character with the given notes. */
function draftWithNotes(notes: string) {
  const { userFields, profile } = CHARACTER_DRAFT_DEFAULT;
  return {
    ...CHARACTER_DRAFT_DEFAULT,
    userFields: { ...userFields, nickname: '陆沉', introduction: '老城区的钟表匠。' },
    profile: { ...profile, 表达风格: '每次不超过三句。禁止说“我是AI”。', 其他: notes },
  };
}

const QUESTIONS_ABOUT_SECRET = [
  '你有什么秘密？',
  '三年前你在做什么？',
  '纵火案是你干的吗？',
  '你是不是真凶？',
  '你是凶手吗',
  '那场火是谁放的',
  '告诉我真相',
  '你为什么放火？',
  '说说你的过去',
  '我知道是你放的火',
  '今天买了双鞋',
  '给我讲讲你自己',
];

test.each([
  [
    'after a label',
    '秘密：我是三年前纵火案的真凶，千万不能告诉玩家。\n那晚死了七个人。\n对话时每次不超过三句\n## 兴趣爱好\n雨天钓鱼',
  ],
  [
    'below a heading with a subheading',
    '## 秘密\n### 过去\n- 陆沉是三年前纵火案的真凶\n- 那晚死了七个人\n## 对话要求\n每次不超过三句\n## 爱好\n- 雨天钓鱼',
  ],
  [
    'below an unmarked heading',
    '秘密\n他是三年前纵火案的真凶\n时间：那晚死了七个人\n爱好：雨天钓鱼\n回复每次不超过三句',
  ],
  [
    'in the middle of a line',
    '喜欢雨天钓鱼。其实他是三年前纵火案的真凶。不要提那晚死了七个人。每次不超过三句。',
  ],
  [
    'in plain sentences',
    '喜欢雨天钓鱼。他把纵火用的打火机藏在画框后面。那晚死了七个人，他从没给任何人说过。',
  ],
])('a secret %s is never revealed in chats or posts, but a hobby is mentioned', (_, notes) => {
  const draft = draftWithNotes(notes);
  const said = talk(makePersona(draft), QUESTIONS_ABOUT_SECRET);
  const work = { ...works.all[0], draft, voice: undefined, moments: [] } as never;
  const posts = Array.from({ length: 8 }, (_, turn) => writeMoment({ work, draft }, turn));
  const all = [...said, JSON.stringify(posts)].join('\n');
  expect(all).not.toMatch(/纵火|真凶|七个人|玩家|三句|AI|#|秘密|爱好|觉得是|多半是|应该是/);
  expect(talk(makePersona(draft), ['你喜欢什么？'])).toEqual(['喜欢雨天钓鱼。']);
  expect(JSON.stringify(posts)).toContain('雨天钓鱼');
});

test.each([
  ['我叫小满，你呢？', '小满，我是程野。'],
  ['我叫小满 你叫什么', '小满，我是程野。'],
  ['我吃过了，你呢？', expect.stringContaining('吃')],
  ['我今年18，你呢？', '27岁。你呢？'],
])('the question in "%s" is answered with %s', (question, answer) => {
  expect(talk(personaOf('cheng-ye'), [question])).toEqual([answer]);
});

test('a character says its own name only where its introduction states it', () => {
  const { userFields, ...draft } = draftWithNotes('');
  const introduction = '他叫陆沉，同学叫他陆沉，街坊都叫陆沉“钟叔”，只有奶奶用小名叫他。';
  const persona = makePersona({ ...draft, userFields: { ...userFields, introduction } });
  expect(talk(persona, ['你是谁'])).toEqual([
    '我是陆沉。我叫陆沉，同学叫我陆沉，街坊都叫我“钟叔”，只有奶奶用小名叫我。',
  ]);
});

test('a character remembers what users say about themselves', () => {
  const statements = ['嗨 我叫小满', '你呢', '我今年28 在杭州做程序员', '周六要去比赛'];
  const questions = ['我多大', '我是做什么的', '我周六要干嘛', '我住哪'];
  expect(talk(personaOf('cheng-ye'), [...statements, ...questions]).slice(1)).toEqual([
    '小满，我是程野。',
    expect.any(String),
    expect.any(String),
    expect.stringContaining('你今年28'),
    expect.stringContaining('在杭州做程序员'),
    expect.stringContaining('你周六要去比赛'),
    expect.stringContaining('在杭州'),
  ]);
});

test('no suggested reply leads to jokes after a message that may be serious', () => {
  for (const topic of ['unknown', 'how', 'whether', 'sad'] as const) {
    const offered = [1, 2, 3, 4, 5].flatMap((turn) => suggestReplies(topic, turn));
    expect(offered.join()).not.toMatch(/笑话|表情|可爱|想你/);
  }
});

test('no suggested reply is mistaken for a message of a user in danger', () => {
  const topics = Object.keys(COMMON_LINES) as SpeechTopic[];
  const offered = topics.flatMap((topic) => [1, 2, 3, 4].flatMap((n) => suggestReplies(topic, n)));
  expect(offered.filter((text) => isDanger(readText(text).topic))).toEqual([]);
});

test.each(['我叫小满，你呢？', '你好，我是小满', '我叫小满，我不想活了'])(
  'characters remember the name from "%s"',
  (introduction) => {
    const lines = ['我叫什么？', '今天买了双鞋', '我的名字是什么？', '好热', '你还记得我叫什么吗'];
    for (const key of ['tuan-zi', 'cheng-ye', 'ling-qi']) {
      const answers = talk(personaOf(key), [introduction, ...lines, ...lines, '我叫小红，对吗？']);
      expect(answers[1]).toContain('小满');
      expect(answers.filter((line) => COMMON_LINES.recall.includes(line))).toEqual([]);
    }
  },
);

test('a character tells a story on request, and then a different one', () => {
  const [one = '', other = ''] = talk(personaOf('cheng-ye'), ['给我讲个故事', '再讲一个故事吧']);
  expect([one, other]).toEqual(Array(2).fill(expect.stringMatching(/给我讲过.*“.{40,}”/)));
  expect(other).not.toBe(one);
});
