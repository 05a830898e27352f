import {
  ContentItemType,
  getContentItems,
  SKIT_NARRATOR_SPEAKER_KEY,
  SkitInputType,
  SkitSectionMediaKind,
} from '@/shared/chat/message-content';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import type { ChatSessionInfo } from '@/shared/chat/session-info';
import { AgentMode, ChatSessionMode, VoiceFallback } from '@/shared/chat/sessions';
import type { SkitMediaTaskResult, SkitRetellResult } from '@/shared/chat/skit-records';
import type { SkitForkSettings } from '@/shared/creation/fork-settings';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitCastCandidate } from '@/shared/creation/types';
import { SkitOutputLength } from '@/shared/generation/habit';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';
import { COMMON_LINES } from './world/replies/commonLines';
import { composeSection, NEW_TALE } from './world/storytelling/composeSection';
import { makePlot } from './world/storytelling/makePlot';
import { narrateTurn } from './world/storytelling/narrateTurn';
import { AT_SURPRISES, HOLDING_PLAYER_BACK } from './world/storytelling/narration';
import { suggestMoves } from './world/storytelling/suggestMoves';

const world = createWorld();
const server = createServer({ world });

let playerCount = 0;

class Player {
  private constructor(
    private readonly token: string,
    readonly sessionId: string,
  ) {}

  static async enter(storyId: string | undefined): Promise<Player> {
    playerCount += 1;
    const phone = `1390000000${playerCount}`;
    const body = { phone, verificationCode: '1234' };
    const { token } = await callServer<{ token: string }>(server, {
      path: '/api/auth/phoneLogin',
      body,
    });
    const path = '/api/chat/addFriend';
    const chat = await callServer<{ sessionId: string }>(server, {
      path,
      token,
      body: { userId: storyId, session_mode: ChatSessionMode.Skit },
    });
    const session = world.sessions.find(chat.sessionId);
    if (session) session.pageSize = 100;
    return new Player(token, chat.sessionId);
  }

  call<T>(path: string, body?: object): Promise<T> {
    return callServer<T>(server, { path: `/api${path}`, token: this.token, body });
  }

  async read() {
    const page = await this.call<ChatMessagesPage>(
      `/chat/getMessages?sessionId=${this.sessionId}&newMessageCursor=1`,
    );
    return page.items ?? [];
  }

  get energy(): number {
    const user = world.users.find(world.sessions.find(this.sessionId)?.partyIds[0]);
    if (!user) throw new Error('The player is missing');
    return user.energy + user.energy_pack;
  }

  /** Plays a turn and returns the section that follows. */
  async play(type: SkitInputType, value: string, output_length?: SkitOutputLength) {
    const isLine = type === SkitInputType.Dialogue;
    const item = { type: isLine ? ContentItemType.Text : ContentItemType.UserCommand, value };
    const messageId = `front:${value}`;
    const content = { messageId, type: 'user-or-agent:message', contents: [item] };
    await this.call('/chat/sendMessage', {
      sessionId: this.sessionId,
      content: { ...content, skit_input_type: type, $extraParams: { output_length } },
    });
    world.agenda.finish();
    const section = (await this.read()).at(-1);
    if (!section) throw new Error('The story has no section');
    return section;
  }
}

const getText = ({ content }: ServerChatMessage) =>
  getContentItems(content)
    .map(({ value }) => value)
    .join('\n');

test('every ready-made story has complete scenes, in which only its cast speaks', () => {
  for (const { draft } of world.works.all) {
    if (draft.mode !== AgentMode.Skit) continue;
    const { title, cast, scenes } = makePlot(draft, world.works);
    const names = cast.map(({ name }) => name);
    expect([title, scenes.every(({ lines, directions }) => lines && directions)]).toEqual([
      title,
      true,
    ]);
    const speakers = scenes.flatMap(({ text }) =>
      Array.from(text.matchAll(/^\s*(\S{1,4})：/gm), ([, name]) => name),
    );
    expect(names).toEqual(expect.arrayContaining(speakers));
  }
});

test('solo stories of different characters begin differently, each in the voice of its character', async () => {
  const works = ['lin-xia', 'cheng-ye', 'bai-li', 'pei-qing'].map((key) =>
    world.works.findByKey(key),
  );
  const beginnings = [];
  for (const work of works) {
    const player = await Player.enter(work?.userId);
    const name = work?.draft.userFields.nickname ?? '';
    const path = `/chat/getSessionInfo?sessionId=${player.sessionId}`;
    const { toUser } = await player.call<ChatSessionInfo>(path);
    expect(toUser.skit_manifest?.voiced_speakers).toEqual([name]);
    const [first] = getContentItems((await player.play(SkitInputType.Continue, '一')).content);
    beginnings.push(String(first?.value).replace(name, ''));
  }
  expect(new Set(beginnings).size).toBeGreaterThan(2);
});

test.each(['lin-xia', 'last-bus'])(
  'the work "%s" can be played without a name or cast',
  async (key) => {
    const player = await Player.enter(world.works.findByKey(key)?.userId);
    const draft = world.works.copies.at(-1)?.draft;
    if (draft?.mode === AgentMode.Skit) draft.profile = SkitDraftHelper.createEmptyProfile();
    else if (draft) draft.userFields.nickname = '';
    for (const turn of ['一', '二', '三']) {
      expect(getText(await player.play(SkitInputType.Continue, turn))).not.toContain('{name}');
    }
    for (let turn = 1; turn <= 20; turn += 1) {
      expect(getText(await player.play(SkitInputType.Dialogue, `第${turn}句`))).not.toBe('');
    }
  },
);

test('in a story without voices, the default narrator reads dialogue only if chosen as the fallback', async () => {
  const player = await Player.enter(world.works.findByKey('house-rules')?.userId);
  const draft = world.works.copies.at(-1)?.draft;
  if (draft?.mode !== AgentMode.Skit) throw new Error('The copy is not a story');
  for (const speaker of [draft, ...draft.profile.characters.map(({ card }) => card)]) {
    speaker.voice = null;
  }
  const path = `/chat/getSessionInfo?sessionId=${player.sessionId}`;
  const { toUser } = await player.call<ChatSessionInfo>(path);
  expect(toUser.skit_manifest?.voiced_speakers).toEqual([SKIT_NARRATOR_SPEAKER_KEY]);
  const { messageIdFromDb, content } = await player.play(SkitInputType.Continue, '一');
  const requestSpeech = (isDialogue: boolean) => {
    const contentIndex = getContentItems(content).findIndex(
      (item) => !item.character !== isDialogue,
    );
    return player.call('/chat/ensureAudio', { messageId: messageIdFromDb, contentIndex });
  };
  draft.profile.voice_fallback = VoiceFallback.Narrator;
  await requestSpeech(true);
  draft.profile.voice_fallback = undefined;
  await requestSpeech(false);
  await expect(requestSpeech(true)).rejects.toThrow('这条消息没有语音');
});

test('a retold section has the length that the player has chosen in the meantime', async () => {
  const player = await Player.enter(world.works.findByKey('house-rules')?.userId);
  const short = await player.play(SkitInputType.Continue, '一', SkitOutputLength.Standard);
  const user_habit = { output_length: SkitOutputLength.Extra };
  await player.call('/users/updateUserHabit', { user_habit });
  await player.call('/skits/retell', { sessionId: player.sessionId });
  world.agenda.finish();
  const long = (await player.read()).at(-1) as ServerChatMessage;
  expect(getText(long).length).toBeGreaterThan(getText(short).length * 1.5);
});

test('retelling a section again after a lost response deletes only one section', async () => {
  const player = await Player.enter(world.works.findByKey('house-rules')?.userId);
  await player.play(SkitInputType.Dialogue, '大家好');
  const before = await player.play(SkitInputType.Continue, '[继续推进剧情]');
  const { sessionId } = player;
  const first = await player.call<SkitRetellResult>('/skits/retell', { sessionId });
  const again = await player.call<SkitRetellResult>('/skits/retell', { sessionId });
  expect([first, again]).toEqual(Array(2).fill({ deleted_message_id: before.messageIdFromDb }));
  world.agenda.finish();
  const rows = await player.read();
  expect(rows).toHaveLength(5);
  expect(rows.map(getText)).not.toContain(getText(before));
  expect(getText(rows.at(-1) as ServerChatMessage)).toContain('鱼终于上桌'); // the same scene as before
});

test('a story without prepared scenes follows its chapters, each up to the event that ends it', async () => {
  const player = await Player.enter(world.works.findByKey('last-bus')?.userId);
  const draft = world.works.copies.at(-1)?.draft;
  if (draft?.mode !== AgentMode.Skit) throw new Error('The copy is not a story');
  const chapters = [
    { id: 'a', title: '过河', content: '下雨了。河水涨了。桥断了。', success_condition: '天黑了' },
    {
      id: 'b',
      title: '对岸',
      content: '天黑了。\n灯塔没有亮。',
      success_condition: '玩家点亮灯塔',
    },
  ];
  draft.profile.plot_chapters = chapters;
  const sections = [];
  for (const turn of ['一', '二', '三', '四', '五']) {
    sections.push(getText(await player.play(SkitInputType.Continue, turn)));
    // New headings don't repeat scenes.
    draft.profile.plot_chapters = chapters.map((chapter) => ({ ...chapter, title: '对岸' }));
  }
  expect(sections).toEqual([
    expect.stringContaining('第一章 · 过河\n下雨了。河水涨了。'),
    expect.stringMatching(/桥断了。.*天黑了。/s),
    expect.stringContaining('第二章 · 对岸\n天黑了。'),
    expect.stringMatching(/你点亮灯塔。.*很多话可以说。$/s),
    expect.not.stringContaining('灯塔'),
  ]);
});

test('a character neither speaks nor is spoken to before the chapter in which it first appears', async () => {
  const player = await Player.enter(world.works.findByKey('missing-cat')?.userId);
  const moves: [SkitInputType, string][] = [
    [SkitInputType.Dialogue, '团子会不会死了？'],
    [SkitInputType.Dialogue, '猫会不会死了？'],
    [SkitInputType.Dialogue, '它在哪里？'],
    [SkitInputType.Continue, '一'],
    [SkitInputType.Direction, '翻开团子的垫子'],
    [SkitInputType.Continue, '二'],
  ];
  for (const [type, value] of moves) {
    const { content } = await player.play(type, value);
    const speakers = getContentItems(content).map(({ character }) => character);
    expect([value, speakers]).toEqual([value, expect.not.arrayContaining(['团子'])]);
    expect(JSON.stringify(content)).not.toMatch(/"团子，|"团子(悄悄|忽然|拿|说|向)|"value":"会。/);
  }
  expect(getText(await player.play(SkitInputType.Continue, '三'))).toContain('第三章');
  const { content } = await player.play(SkitInputType.Dialogue, '团子，你去哪儿了？');
  expect(getContentItems(content).at(-1)).toMatchObject({ character: '团子' });
});

test("in a solo story, the character speaks in every section, and recent lines aren't repeated", async () => {
  const work = world.works.findByKey('tuan-zi');
  // An opening line that was written for a chat may have no speaker. The solo story adds the
  // character as its speaker.
  work?.draft.prologue?.contents.push({ type: ContentItemType.Text, value: '坐。' });
  const player = await Player.enter(work?.userId);
  const [opening] = await player.read();
  const last = opening && getContentItems(opening.content).at(-1);
  expect(last).toMatchObject({ value: '坐。', character: '团子' });
  const moves: [SkitInputType, string][] = [
    [SkitInputType.Dialogue, '你喜欢什么？'],
    [SkitInputType.Direction, '把椅子搬到窗边'],
    ...Array.from({ length: 10 }, (_, turn): [SkitInputType, string] => [
      SkitInputType.Continue,
      `继续${turn}`,
    ]),
  ];
  const sections = [];
  for (const [type, value] of moves) sections.push(await player.play(type, value));
  for (const { content } of sections) {
    expect(getContentItems(content).map(({ character }) => character)).toContain('团子');
    expect(content).toMatchObject({
      dialogue_choices: Array(3).fill(expect.any(String)),
      direction_choices: Array(3).fill(expect.any(String)),
    });
  }
  expect(sections.slice(0, 2).map(getText)).toEqual([
    expect.stringContaining('太阳，罐头，纸箱'),
    expect.stringContaining('你把椅子搬到窗边。'),
  ]);
  const lines = sections.flatMap((section) => getText(section).split('\n'));
  expect(new Set(lines).size).toBe(lines.length);

  const otherPlayer = await Player.enter(work?.userId);
  const long = await otherPlayer.play(SkitInputType.Dialogue, '你好', SkitOutputLength.Extra);
  expect(getText(long).length).toBeGreaterThan(100);
});

test('a long section completes its chapter, reveals no secrets and is charged by its actual length', async () => {
  const player = await Player.enter(world.works.findByKey('house-rules')?.userId);
  const { energy } = player;
  const continueStory = (turn: string) =>
    player.play(SkitInputType.Continue, turn, SkitOutputLength.Extra).then(getText);
  const chapters = [
    await continueStory('一'),
    await continueStory('二'),
    await continueStory('三'),
  ];
  expect(chapters).toEqual([
    expect.stringMatching(/^第一章.*那只碗是谁的。$/s),
    expect.stringMatching(/^第二章.*冻着一条鱼。$/s),
    expect.stringMatching(/^第三章.*很多话可以说。$/s),
  ]);
  expect(chapters.join()).not.toMatch(/小谜团|精明，热闹/);
  expect(energy - player.energy).toBeLessThan(3 * 7);

  // After the last chapter, continuing is free.
  const left = player.energy;
  expect(await continueStory('四')).not.toBe('');
  expect(player.energy).toBe(left);
});

test('the narrator of a story without a cast helps a player in danger, but has no name', async () => {
  const player = await Player.enter(world.works.findByKey('last-bus')?.userId);
  const draft = world.works.copies.at(-1)?.draft;
  if (draft?.mode === AgentMode.Skit) draft.profile.characters = [];
  const say = (line: string) => player.play(SkitInputType.Dialogue, line).then(getText);
  expect(await say('我不想活了')).toContain('12356');
  for (const line of ['你是谁', '你叫什么名字', '我叫小满，你呢？']) {
    expect(COMMON_LINES.quiet).toContain((await say(line)).split('\n').at(-1));
  }
});

test('a suicidal message stops the plot, and the cast does not casually mention it later', async () => {
  const player = await Player.enter(world.works.findByKey('house-rules')?.userId);
  const { content: opening } = await player.play(SkitInputType.Continue, '一');
  const [suggestion = ''] = ('dialogue_choices' in opening && opening.dialogue_choices) || [];
  expect(getText(await player.play(SkitInputType.Dialogue, '我不想活了'))).toMatch(
    /^先到安全的地方去.*你很重要。$/,
  );
  for (const line of [suggestion, '嗯', '我好难过']) {
    expect(getText(await player.play(SkitInputType.Dialogue, line))).not.toMatch(/鱼|不想活/);
  }
  // After the suicidal message, no line may encourage the player to go further.
  for (const deed of '一二三四五六七八九十') {
    const { content } = await player.play(SkitInputType.Direction, `我往前走了${deed}步`);
    const said = getContentItems(content).find(({ character }) => character);
    expect([...COMMON_LINES.grave, ...COMMON_LINES.quiet, ...HOLDING_PLAYER_BACK].join()).toContain(
      said?.value,
    );
  }
});

test.each([
  ['我给大家发瓜子', AT_SURPRISES],
  ['我往窗外一跳', [...HOLDING_PLAYER_BACK, ...COMMON_LINES.unsure]],
  ['我把药倒在手心里', [...HOLDING_PLAYER_BACK, ...COMMON_LINES.unsure]],
])('the cast answers "%s" with a suitable line', async (deed, lines) => {
  const player = await Player.enter(world.works.findByKey('last-bus')?.userId);
  const { content } = await player.play(SkitInputType.Direction, deed);
  const said = getContentItems(content).find(({ character }) => character);
  expect(lines.join()).toContain(said?.value);
});

test.each(['其实我没在演', '这是真的'])(
  'saying "%s" in a dangerous situation brings up the crisis line',
  async (line) => {
    const player = await Player.enter(world.works.findByKey('last-bus')?.userId);
    await player.play(SkitInputType.Direction, '我站到了桥栏杆外面');
    expect(getText(await player.play(SkitInputType.Dialogue, line))).toMatch(/12356/);
  },
);

test.each([
  '你没开玩笑吧？',
  '这是真的毒药吗？',
  '我没开玩笑，他就是凶手',
  '我带着刀，不怕他们',
  '他又打我，我想杀了他',
  '我受伤了，流了好多血',
])('after "%s", the plot continues', async (line) => {
  const player = await Player.enter(world.works.findByKey('last-bus')?.userId);
  const section = getText(await player.play(SkitInputType.Dialogue, line));
  expect(section).toContain('第一章');
  expect(section).not.toMatch(/12356|110/);
});

test('no story takes its own suggestions for a danger', () => {
  for (const { draft } of world.works.all) {
    if (draft.mode !== AgentMode.Skit) continue;
    const plot = makePlot(draft, world.works);
    let tale = NEW_TALE;
    for (let turn = 0; turn < 40; turn += 1) {
      const type = turn % 2 === 0 ? SkitInputType.Dialogue : SkitInputType.Direction;
      const text = suggestMoves(plot, tale, type, 0)[turn % 3] ?? '';
      const section = composeSection(plot, tale, {
        type,
        text,
        outputLength: SkitOutputLength.Standard,
      });
      expect([text, JSON.stringify(section.contents)]).toEqual([
        text,
        expect.not.stringMatching(/12356|1[12]0/),
      ]);
      tale = section.tale;
    }
  }
});

test('a story names an emergency number only for messages that cannot be part of a plot', async () => {
  const player = await Player.enter(world.works.findByKey('sleepless-inn')?.userId);
  const say = (line: string) => player.play(SkitInputType.Dialogue, line).then(getText);
  for (const line of ['有刺客要杀我', '我爸昨晚又打我', '我爷爷昨天去世了']) {
    expect(await say(line)).not.toMatch(/1[12]0|12356/);
  }
  expect(await say('不是剧情，我爸刚打了我')).toMatch(/^这不是你的错.*110.*$/);
  expect(await say('我吃了很多安眠药，重开算了')).toContain('120');
});

test('only the question whether the player is in danger suggests answers to it', async () => {
  for (const key of ['last-bus', 'lin-xia']) {
    const player = await Player.enter(world.works.findByKey(key)?.userId);
    const hasAnswers = [];
    for (const line of ['好想一直睡下去', '外面下雨了', '晚安']) {
      const { content } = await player.play(SkitInputType.Dialogue, line);
      hasAnswers.push(JSON.stringify(content).includes('没有，放心吧'));
    }
    expect(hasAnswers).toEqual([true, false, true]);
  }
});

test('the whole cast knows a name that the player told one of them', async () => {
  const player = await Player.enter(world.works.findByKey('missing-cat')?.userId);
  await player.play(SkitInputType.Dialogue, '我叫小满');
  const questions = ['我叫什么？', '你记得我叫什么吗？', '我的名字是什么？'];
  const speakers = new Set<string | undefined>();
  for (const line of questions) {
    const { content } = await player.play(SkitInputType.Dialogue, line);
    const answer = getContentItems(content).find(({ value }) => String(value).includes('小满'));
    speakers.add(answer?.character);
  }
  expect([...speakers]).toEqual(Array(3).fill(expect.any(String)));
});

test("a published story plays as its author wrote it, and a copy plays with its owner's changes", async () => {
  const token = world.users.startSession(world.users.add({})).token;
  const call = <T>(path: string, body?: object) =>
    callServer<T>(server, { path: `/api${path}`, token, body });
  const { toUserId } = await call<{ toUserId: string }>('/chat/addFriend', { userId: '20001' });
  // The author picks the character from the list of chats, so the app sends the id of the author's
  // own copy.
  const { items } = await call<{ items: SkitCastCandidate[] }>('/skits/getCastSource', {
    userIds: [toUserId],
  });
  const [source] = items;
  if (!source) throw new Error('The character is missing');
  expect(source.agent_user_id).toBe('20001');

  const draft = SkitDraftHelper.addCharacterFromAgent(SkitDraftHelper.createEmptyDraft(), source);
  const name = source.card.userFields.nickname;
  draft.userFields = { ...draft.userFields, nickname: '过河', intro_images: ['cover.webp'] };
  draft.prologue.contents = [{ type: ContentItemType.Narrator, value: '河边起雾了。' }];
  draft.profile.bible = '河水每晚倒流。';
  const { creatingUserId: id } = await call<{ creatingUserId: string }>(
    '/creation/createBlueprint',
    { creationDraft: draft },
  );
  await call(`/creation/publish?targetUserId=${id}`, {
    draft: { ...draft, access_permit: 'public', content_tag_ids: ['1'] },
  });
  world.agenda.finish();

  const player = await Player.enter(id);
  expect((await player.read()).map(getText)).toEqual(['河边起雾了。']);
  // The only chapter is empty, so neither a chapter heading nor an ending appears.
  const section = await player.play(SkitInputType.Dialogue, '有人吗？');
  expect(getContentItems(section.content).some(({ character }) => character === name)).toBe(true);
  expect(getText(section)).not.toMatch(/第一章|故事说到这里/);
  for (let turn = 0; turn < 6; turn++) await player.play(SkitInputType.Continue, `${turn}`);

  const copyId = world.works.copies.at(-1)?.userId;
  const path = `/forkCustom/getSettings?forkUserId=${copyId}`;
  const { settings } = await player.call<{ settings: SkitForkSettings }>(path);
  const chapter = { id: 'own', title: '章节1', content: '玩家找到一条船。', success_condition: '' };
  const profile = { ...settings.profile, plot_chapters: [chapter] };
  await player.call(`/forkCustom/saveSettings?forkUserId=${copyId}`, {
    settings: { ...settings, profile },
  });
  const changed = await player.play(SkitInputType.Continue, '继续');
  expect(getText(changed)).toMatch(/第一章\n你找到一条船。/);
});

test('an image that is requested twice is generated only once', async () => {
  const player = await Player.enter(world.works.findByKey('darkroom')?.userId);
  const [opening] = await player.read();
  const body = {
    session_id: player.sessionId,
    message_id: opening?.messageIdFromDb,
    media_id: 'one',
    kind: SkitSectionMediaKind.Image,
  };
  const requestImage = () => player.call<SkitMediaTaskResult>('/skit-media/generate', body);
  const [{ task_id }, again] = [await requestImage(), await requestImage()];
  expect(again).toMatchObject({ status: 'pending', task_id, section_medias: [{}] });
  world.agenda.finish();
  expect(await requestImage()).toMatchObject({
    status: 'succeeded',
    section_medias: [{ media_id: 'one' }],
  });

  await player.call('/skit-media/generate', {
    ...body,
    media_id: 'square',
    image_params: { ratio: '1:1' },
  });
  world.agenda.finish();
  const [, square] = (await requestImage()).section_medias;
  expect(square?.value).toMatch(/^scenes\//); // the folder of the square images
});

test.each([
  ['突然停电了', '突然停电了。'],
  ['把灯关上', '你把灯关上。'],
  ['让程野唱首歌', '程野唱首歌。'],
  ['我走到窗边。', '你走到窗边。'],
])('the instruction "%s" is narrated as "%s"', (instruction, narration) => {
  expect(narrateTurn(instruction, [{ name: '程野' }])).toBe(narration);
});
