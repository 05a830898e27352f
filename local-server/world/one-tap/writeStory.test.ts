import { AgentMode } from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { type SkitDraft, UserGender } from '@/shared/creation/types';
import { inspire } from './inspirations';
import { type StoryRequest, writeStory } from './writeStory';

/** Returns the editor's draft after a generation. */
function generate(request: StoryRequest, turn = 1, before = SkitDraftHelper.createEmptyDraft()) {
  return SkitDraftHelper.applyGenerateSetupResult(before, writeStory(request, turn));
}

/**
 * Returns the parts of an existing story that the editor sends when the author requests a change.
 */
function existingOf({ userFields, profile, prologue }: SkitDraft): StoryRequest['existing_draft'] {
  const { nickname, introduction: description } = userFields;
  const { characters, bible, plot_chapters, sample_dialogue = '' } = profile;
  return { nickname, description, characters, bible, plot_chapters, sample_dialogue, prologue };
}

const namesOf = ({ profile }: SkitDraft) =>
  profile.characters.map(({ card }) => card.userFields.nickname);

test('a generated story needs only a cover before it can be published', () => {
  for (const [turn, idea_text] of ['', '猫', ...inspire(AgentMode.Skit, [], 1)].entries()) {
    const draft = SkitDraftHelper.setSceneImageUri(generate({ idea_text }, turn), 'cover.webp');
    expect(() => SkitDraftHelper.assertPublishDraft(draft)).not.toThrow();
    expect(draft.profile.plot_chapters).toHaveLength(3);
    for (const { card } of draft.profile.characters) expect(card.profile.年龄).toMatch(/岁$/);
    expect(JSON.stringify(draft)).not.toMatch(/\{\w+\}|undefined/);
  }
});

test.each([
  ['机器人爱上了一个女孩', ['机器人', '女孩']],
  ['老船长马六和女医生乔安安被困在船上', ['船长', '女医生']],
  ['林晚是法医，他姐姐叫林雾，你是新来的实习生', ['林晚', '林雾']],
  ['师傅老周和徒弟小满一起修一座钟楼', ['知情人', '来客']],
  ['老师傅带着徒弟修钟楼', ['老师傅', '知情人']],
  ['医生陆沉救了店员林晚', ['医生', '店员']],
  ['妹妹是护士叫小雨，有一天在医院失踪了', ['小雨', '知情人']],
  ['你扮演一名侦探，要找出凶手', ['知情人', '来客']],
])('a story keeps the words of "%s" and has the cast %j', (idea_text, names) => {
  const story = generate({ idea_text });
  expect(namesOf(story)).toEqual(names);
  const { bible, plot_chapters } = story.profile;
  for (const text of [story.userFields.introduction, bible, plot_chapters[0]?.content]) {
    expect(text?.startsWith(`${idea_text}。`)).toBe(true);
  }
});

test.each([
  '女主林晚，男主陆沉',
  '大哥的新娘叫林晚，快递小哥叫陆沉',
  '剧名：长夜，养女叫林晚，男主陆沉',
  '剧名叫《长夜》，女主林晚，男主陆沉',
])('the cast has the names and genders of "%s"', (idea_text) => {
  expect(generate({ idea_text }).profile.characters).toMatchObject([
    { card: { userFields: { nickname: '林晚', gender: UserGender.Female } } },
    { card: { userFields: { nickname: '陆沉', gender: UserGender.Male } } },
  ]);
});

test('named characters join the cast, and a change affects only what it mentions', () => {
  const idea_text = '雨夜旅馆，女侦探叫林雾，老板叫沈砚，你叫阿满';
  const first = generate({ idea_text });
  expect(namesOf(first)).toEqual(['阿满', '林雾', '沈砚']);
  expect(first.profile.plot_chapters[0]?.content).toMatch(/^林雾把大门反锁/);
  expect(first.profile.characters).toMatchObject([{ type: 'player' }, { role: '女侦探' }, {}]);

  const [player, detective, host] = first.profile.characters;
  if (!player || !detective || !host) throw new Error('A character is missing');
  const bound = { ...detective, agent_user_id: '20001' };
  const before = SkitDraftHelper.withProfile(first, {
    ...first.profile,
    characters: [player, bound, host],
  });
  const changes =
    '林雾改名叫苏晚，加一个和沈砚对着干的厨师，加一个护士追求沈砚，结局改成一起看日出，沈砚改名后搬走了，所有的钟都停了';
  const changed = generate({ idea_text: changes, existing_draft: existingOf(before) }, 2, before);
  expect(JSON.stringify(changed)).not.toContain('林雾');
  expect(changed.profile.characters).toMatchObject([
    player,
    { id: bound.id, agent_user_id: '20001' },
    host,
    { card: { userFields: { nickname: '厨师', introduction: '和沈砚对着干的厨师。' } } },
    { card: { userFields: { nickname: '护士' } } },
  ]);
  expect(changed.profile.plot_chapters.at(-1)?.content).toMatch(/最后，一起看日出。$/);
  expect(changed.profile.bible).toMatch(/所有的钟都停了。$/);
  expect(changed.userFields.nickname).toBe(first.userFields.nickname);
});

test("a character with a role for a name gets a new one, and the author's words stay", () => {
  const first = generate({ idea_text: '霸道总裁爱上我' });
  const idea_text = '总裁改名陆沉，加个医生';
  const story = generate({ idea_text, existing_draft: existingOf(first) }, 2, first);
  expect(namesOf(story)).toEqual(['陆沉', '知情人', '医生']);
  expect(story.profile.characters[0]?.card.profile.性格描述).toContain('陆沉');
  expect(story.userFields.introduction).toMatch(/^霸道总裁爱上我。/);
});

test('an existing cast gets a matching story', () => {
  const { profile } = generate({ idea_text: '列车员叫顾昭，乘客叫阿七' });
  const { characters } = profile;
  const story = generate({ idea_text: '灯塔', existing_draft: { characters } }, 4);
  expect(namesOf(story)).toEqual(['顾昭', '阿七']);
  expect(story.prologue.contents.flatMap(({ character }) => character ?? [])).toEqual(
    expect.arrayContaining(['顾昭', '阿七']),
  );
});

test('keeps every part of a story plan that was written elsewhere', () => {
  const idea_text = `# 《雾港灯火》
## 世界观
2099年的雾港，灯塔已经熄灭。
## 主要角色
1. **顾昭**（侦探）：护短的女人。
   年龄：28
   性格：话少。
- 阿七：会说谎的机器人
## 音乐
只用大提琴。
## 剧情大纲
第一章 失踪的灯：灯泡不见了。
所有人都有嫌疑。
成功条件：找到灯泡
第二章 雾散
1. 阳光照了进来。
**第三章 归航**
### 开场白
雾里传来脚步声。
顾昭：别动。`;
  const { userFields, profile, prologue } = generate({ idea_text, isWrittenElsewhere: true });
  expect(userFields.nickname).toBe('雾港灯火');
  expect(profile.bible).toBe('2099年的雾港，灯塔已经熄灭。\n## 音乐\n只用大提琴。');
  expect(profile.characters).toMatchObject([
    {
      role: '侦探',
      card: { userFields: { nickname: '顾昭', introduction: '护短的女人。', gender: 2 } },
    },
    { card: { userFields: { nickname: '阿七', introduction: '会说谎的机器人' } } },
  ]);
  expect(profile.characters[0]?.card.profile).toMatchObject({ 年龄: '28岁', 性格描述: '话少。' });
  expect(profile.plot_chapters).toMatchObject([
    {
      title: '失踪的灯',
      content: '灯泡不见了。\n所有人都有嫌疑。',
      success_condition: '找到灯泡',
    },
    { title: '雾散', content: '1. 阳光照了进来。' },
    { title: '归航', content: '归航' },
  ]);
  expect(prologue.contents).toMatchObject([{}, { value: '别动。', character: '顾昭' }]);
});

test.each(['第一章 灯灭', '### **第一回** 灯灭'])(
  'finds chapters from "%s" on, without a common heading',
  (heading) => {
    const idea_text = `开场白：灯灭了。\n第七枚印章丢了。\r\n${heading}\n码头上站满了人。\n第 2 章 旧船票\n票上是你的名字。`;
    const { userFields, profile } = generate({ idea_text, isWrittenElsewhere: true });
    expect(userFields.introduction).toBe('码头上站满了人。');
    expect(profile.plot_chapters).toMatchObject([
      { title: '灯灭', content: '码头上站满了人。' },
      { title: '旧船票', content: '票上是你的名字。' },
    ]);
  },
);
