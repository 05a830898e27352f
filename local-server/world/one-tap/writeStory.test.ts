import { AgentMode } from '@/shared/chat/sessions';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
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
    expect(JSON.stringify(draft)).not.toMatch(/\{\w+\}|undefined/);
  }
});

test.each([
  ['写一个机器人爱上了一个女孩的故事', ['机器人', '女孩'], '{0}爱上了{1}。'],
  ['公主逃婚，遇到了刺客', ['公主', '刺客'], '{0}逃婚，遇到了{1}。'],
  ['三个朋友在海边发现一具尸体', ['朋友', '朋友'], '三个朋友在海边发现一具尸体。'],
  ['失忆的侦探和说谎的医生被困在旅馆', ['失忆的侦探', '说谎的医生'], '{0}和{1}被困在旅馆。'],
  ['便利店店员小唐遇见程序员林晚', ['店员', '程序员'], '便利店店员{0}遇见程序员{1}。'],
  ['医生陆沉救了店员林晚(25岁)', ['医生', '店员'], '医生{0}救了店员{1}(25岁)。'],
  ['主角是两个高中生，捡到了张旧照片', ['高中生', '高中生'], '主角是两个高中生，捡到了张旧照片。'],
])('a story from the idea "%s" has its characters and its event', (idea_text, roles, event) => {
  const story = generate({ idea_text });
  const names = namesOf(story);
  expect(story.profile.characters.map(({ role }) => role)).toEqual(roles);
  const expected = event.replace(/\{(\d)\}/g, (_, index) => names[index] ?? '');
  expect(story.profile.plot_chapters[0]?.content.startsWith(expected)).toBe(true);
});

test.each(['主角是林晚和张伟', '林晚在海边遇到张伟'])(
  'the cast of "%s" has their names',
  (idea_text) => {
    expect(namesOf(generate({ idea_text }))).toEqual(['林晚', '张伟']);
  },
);

test('named characters join the cast, and a change affects only what it mentions', () => {
  const idea_text = '雨夜旅馆，女侦探叫林雾，老板叫沈砚，你叫阿满';
  const first = generate({ idea_text });
  expect(namesOf(first)).toEqual(['阿满', '林雾', '沈砚']);
  expect(first.profile.characters).toMatchObject([{ type: 'player' }, { role: '女侦探' }, {}]);

  const [player, detective, host] = first.profile.characters;
  if (!player || !detective || !host) throw new Error('A character is missing');
  const bound = { ...detective, agent_user_id: '20001' };
  const before = SkitDraftHelper.withProfile(first, {
    ...first.profile,
    characters: [player, bound, host],
  });
  const changes =
    '林雾改名叫苏晚，加一个和沈砚对着干的厨师，加一个护士追求沈砚，结局改成一起看日出，所有的钟都停了';
  const changed = generate({ idea_text: changes, existing_draft: existingOf(before) }, 2, before);
  expect(JSON.stringify(changed)).not.toContain('林雾');
  expect(changed.profile.characters).toMatchObject([
    player,
    { id: bound.id, agent_user_id: '20001' },
    host,
    { role: '和沈砚对着干的厨师' },
    { role: '护士追求沈砚' },
  ]);
  expect(changed.profile.plot_chapters.at(-1)?.content).toMatch(/最后，一起看日出。$/);
  expect(changed.profile.bible).toMatch(/所有的钟都停了。$/);
  expect(changed.userFields.nickname).toBe(first.userFields.nickname);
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
阳光照了进来。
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
    { title: '雾散', content: '阳光照了进来。' },
  ]);
  expect(prologue.contents).toMatchObject([{}, { value: '别动。', character: '顾昭' }]);
});
