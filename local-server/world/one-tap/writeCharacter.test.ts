import { AgentMode } from '@/shared/chat/sessions';
import { CHARACTER_DRAFT_DEFAULT, CharacterDraftHelper } from '@/shared/creation/character-draft';
import { assertPublishDraft } from '@/shared/creation/publish-checks';
import { type CharacterDraft, UserGender } from '@/shared/creation/types';
import { inspire } from './inspirations';
import { type CharacterRequest, writeCharacter } from './writeCharacter';

const PORTRAIT = { portrait_url: 'a.webp', avatar_url: 'a.webp', intro_images: ['a.webp'] };

function generate(request: CharacterRequest, turn = 1): CharacterDraft {
  const draft = CharacterDraftHelper.applyGenerateResult(
    CHARACTER_DRAFT_DEFAULT,
    writeCharacter(request, turn),
  );
  return { ...draft, userFields: { ...draft.userFields, ...PORTRAIT } };
}

test('a generated character needs only a portrait before it can be published', () => {
  const ideas = [
    '',
    '会修伞的老奶奶，总给流浪猫留饭',
    '猫',
    ...inspire(AgentMode.Character, [], 1),
  ];
  for (const [turn, idea_text] of ideas.entries()) {
    const draft = generate({ idea_text }, turn);
    expect(() => assertPublishDraft(draft)).not.toThrow();
    expect(draft.prologue?.contents.some(({ character }) => character)).toBe(true);
    expect(JSON.stringify(draft)).not.toMatch(/\{\w+\}|undefined/);
  }
});

test("a character keeps the author's details, and a change affects only what it mentions", () => {
  const idea_text =
    '一个毒舌的旧书店老板，养了只叫煤球的猫，银色短发，叫沈砚，三十二岁，男，总给流浪猫留饭';
  const first = generate({ idea_text });
  expect(first.userFields).toMatchObject({ nickname: '沈砚', gender: UserGender.Male });
  expect(first.userFields.introduction).toContain('旧书店老板');
  expect(first.profile.年龄).toBe('三十二岁');
  expect(first.profile.外貌特征).toContain('银色短发');
  expect(first.profile.其他).toContain('总给流浪猫留饭');

  const changed = generate({
    idea_text: '加一只狗，叫豆豆；改名叫林雾，跟着师傅长大，女生',
    existing_draft: first,
  });
  expect(changed.userFields).toMatchObject({ nickname: '林雾', gender: UserGender.Female });
  expect(JSON.stringify(changed)).not.toMatch(/沈砚|他放下/);
  expect(changed.profile.外貌特征).toBe(first.profile.外貌特征);

  const sister = generate({
    idea_text: '他叫林雾，有个5岁的弟弟，叫小远，猫的名字改成汤圆，暗恋快递小哥，其他不变',
    existing_draft: changed,
  });
  expect(sister.userFields).toEqual(changed.userFields);
  expect(sister.profile.年龄).toBe(changed.profile.年龄);

  const uncle = generate({ idea_text: '有个妹妹，改成大叔，叫林深', existing_draft: sister });
  expect(uncle.userFields).toMatchObject({ nickname: '林深', gender: UserGender.Male });
  expect(uncle.profile.其他).toContain('有个5岁的弟弟，叫小远');

  const doctor = generate({
    idea_text: '改成姐姐一样活泼的女医生，名字叫苏晚，25岁吧',
    existing_draft: { ...uncle, userFields: { ...uncle.userFields, introduction: '' } },
  });
  expect(doctor.userFields).toMatchObject({ nickname: '苏晚', gender: UserGender.Female });
  expect(doctor.profile.年龄).toBe('25岁');
  expect(JSON.stringify(doctor)).not.toContain('林深');

  const owner = generate({ idea_text: '养了一只猫，叫豆豆' });
  expect(owner.userFields.nickname).not.toBe('豆豆');

  const nurse = generate({ idea_text: '养了两只猫的女护士叫苏晚～' });
  const request = '把她改成男生，名字改成好听的，改成有个5岁的女儿';
  const father = generate({ idea_text: request, existing_draft: nurse });
  expect(father.userFields).toMatchObject({ nickname: '苏晚', gender: UserGender.Male });
  expect(father.profile.年龄).toBe(nurse.profile.年龄);

  const student = generate({
    idea_text: '爱笑的女生，有两个酒窝，艺名叫艾琳·冯，比我大三岁，19岁',
  });
  expect(student.userFields.nickname).toBe('艾琳·冯');
  expect(student.profile.年龄).toBe('19岁');
  const retired = generate({
    idea_text: '给她起个名字，叫小北，改成退休的老奶奶',
    existing_draft: student,
  });
  expect(retired.userFields.nickname).toBe('小北');
  expect(retired.profile.年龄).toBe('68岁');
});

test('a change may be part of a longer request', () => {
  const teacher = generate({ idea_text: '女老师，叫苏晚，28岁' });
  const change = (idea_text: string) => generate({ idea_text, existing_draft: teacher });

  const dancer = change('改名叫小雨 会跳舞，然后年龄改成20岁');
  expect(dancer.userFields.nickname).toBe('小雨');
  expect(dancer.profile.年龄).toBe('20岁');
  expect(dancer.profile.其他).toContain('会跳舞');

  expect(change('你叫小雨').userFields.nickname).toBe('小雨');
  expect(change('想改名叫 小雨').userFields.nickname).toBe('小雨');
  expect(change('那现在就叫小雨').userFields.nickname).toBe('小雨');
  expect(change('可以改名叫小雨吗').userFields.nickname).toBe('小雨');
  expect(change('改成总裁').userFields.gender).toBe(UserGender.Female);
  expect(change('改成小伙子').userFields.gender).toBe(UserGender.Male);
  expect(change('妹妹 18岁').profile.年龄).toBe('28岁');
});

test.each([
  ['我想要一个严厉的高中数学老师', '36岁', /^严厉的高中数学老师。/, /^要求高/],
  ['帮我写一个暴躁的退休警察', '68岁', /^暴躁的退休警察。/, /^嘴上不饶人/],
  ['来自火星的少女，调皮', '18岁', /^来自火星的少女/, /^精力旺盛/],
  ['总上夜班的女医生，常去便利店', '32岁', /^总上夜班的女医生。处方/, /^温和/],
  ['雨夜便利店里的女刑警', '29岁', /^雨夜便利店里的女刑警。别人不信/, /^温和/],
  ['28岁的宠物医院护士，怕狗', '28岁', /^28岁的宠物医院护士。/, /^温和/],
  ['名叫林晚的护士，怕狗', '32岁', /^护士。/, /^温和/],
  ['名字叫林晚的护士，怕狗', '32岁', /^护士。/, /^温和/],
  ['帮我写一个名叫林晚的护士', '32岁', /^护士。/, /^温和/],
  ['写一个名为林晚的护士', '32岁', /^护士。/, /^温和/],
  ['我想要一个个性张扬的歌手', '25岁', /^个性张扬的歌手。/, /^温和/],
  ['穿长裙的舞蹈老师', '36岁', /^老师。/, /^温和/],
  ['修伞的老师傅', '52岁', /^修伞的老师傅。日子/, /^温和/],
  ['叫人心疼的护士', '32岁', /^叫人心疼的护士。/, /^温和/],
  ['几百岁的狐妖', '看起来20岁，其实312岁', /^几百岁的狐妖。/, /^温和/],
  ['白发的魔法师', '看起来20岁，其实312岁', /^法师。/, /^温和/],
  ['后来改成夜班的护士，怕狗', '32岁', /^后来改成夜班的护士。/, /^温和/],
  ['写一个角色，退休的老船长', '68岁', /^退休的老船长。/, /^温和/],
  ['一个人住的小女孩', '9岁', /^一个人住的小女孩/, /^温和/],
])('"%s" results in the age %s and matching texts', (idea_text, age, introduction, nature) => {
  const { userFields, profile } = generate({ idea_text });
  expect(profile.年龄).toBe(age);
  expect(userFields.introduction).toMatch(introduction);
  expect(profile.性格描述).toMatch(nature);
});

test.each(['哥特少女', '徒弟，女', '护士，总是照顾他人，女', '老师，丈夫早逝，女'])(
  '"%s" is a woman',
  (idea_text) => {
    expect(generate({ idea_text }).userFields.gender).toBe(UserGender.Female);
  },
);

test('keeps every part of a character description that was written elsewhere', () => {
  const idea_text = `# 顾昭
性别：女
【年龄】28
## 外貌
黑色长卷发，左眼下有泪痣。
总穿深红风衣。
**性格**：冷静，护短。
## 世界观
2099年的雾港，灯塔已经熄灭。
### 开场白
（雾里有人撑伞走来）
你就是新来的搭档？`;
  const { userFields, profile, prologue } = generate({ idea_text, isWrittenElsewhere: true });
  expect(userFields).toMatchObject({ nickname: '顾昭', gender: UserGender.Female });
  expect(profile).toMatchObject({
    年龄: '28岁',
    外貌特征: '黑色长卷发，左眼下有泪痣。\n总穿深红风衣。',
    性格描述: '冷静，护短。',
    其他: '## 世界观\n2099年的雾港，灯塔已经熄灭。',
  });
  expect(prologue?.contents).toMatchObject([
    { value: '雾里有人撑伞走来' },
    { value: '你就是新来的搭档？', character: '顾昭' },
  ]);

  const imported = generate({ idea_text: '性别：女', isWrittenElsewhere: true });
  expect(JSON.stringify(imported.prologue)).not.toContain('他');
});

test.each(Object.values(AgentMode))(
  'suggests no idea for a %s twice, even after many requests',
  (mode) => {
    const seen: string[] = [];
    for (let turn = 0; turn < 20; turn += 1) seen.push(...inspire(mode, seen, turn));
    expect(new Set(seen).size).toBe(80);
  },
);
