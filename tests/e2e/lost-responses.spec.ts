import { expect, type Page } from '@playwright/test';
import { MediaSceneType } from '@/shared/chat/sessions';
import { button, chooseFiles, field, holdUntilOpen } from './controls';
import { createWork, makeCharacterDraft, publish, save } from './creation';
import { advanceUntil, delayRequest, finishTasksUntil, planFault, test } from './flow';
import { openChat } from './openChat';
import { createAccount, get, openSignedIn, post, signIn } from './signIn';

type Account = Awaited<ReturnType<typeof createAccount>>;

type Case = {
  /** The request whose response gets lost. */
  path: string;
  /** Makes the server process the request this many milliseconds after the response is lost. */
  lateMs?: number;
  /**
   * Prepares everything up to `submit`. Many cases first create an identical entry on the server,
   * which the app must not mistake for the new one.
   */
  prepare: (page: Page, me: Account) => Promise<void>;
  submit: (page: Page) => Promise<void>;
  expectDone: (page: Page) => Promise<void>;
  /** Returns a number from the server that the request must raise by exactly one. */
  count: (page: Page, me: Account) => Promise<number>;
};

const QUESTION = '今年适合换一份工作，还是留在原处？';

/** Creates a work with one comment and the given replies, and opens the work's comments. */
async function openComments(page: Page, me: Account, replies: string[] = []) {
  const { token } = me;
  const userId = await createWork(page, token, makeCharacterDraft('阿禾'));
  const path = '/works/comments/create';
  const root = await post(page, token, path, { userId, content: '写得真好' });
  for (const content of replies) {
    await post(page, token, path, { userId, content, replyToCommentId: root.comment_id });
  }
  await openSignedIn(page, me.phone, `/work-overview?userId=${userId}&tab=comments`);
  await expect(page.getByText('写得真好')).toBeVisible();
}

const countComments = async (page: Page, { token }: Account): Promise<number> => {
  const userId = new URL(page.url()).searchParams.get('userId');
  return (await get(page, token, `/works/getOverview?userId=${userId}`)).comment_count;
};

/** Opens a chat with 方阿婆, who sends the first message, and taps a row in the chat's details. */
async function openChatDetail(page: Page, { phone }: Account, row: string) {
  await openChat(page, '20023', phone);
  await button(page, '打开聊天详情').click();
  await button(page, row).click();
}

const countRows = async (page: Page, { token }: Account, path: string): Promise<number> =>
  (await get(page, token, path)).items.length;

const countEnergyLogs = (page: Page, me: Account, query: string): Promise<number> =>
  countRows(page, me, `/energy/getLogs?${query}`);

/** Creates and opens a post with one comment. */
async function openPost(page: Page, { phone, token }: Account) {
  await post(page, token, '/users/updateEulaAgreement', {});
  const { confession_id } = await post(page, token, '/confessions/create', { content: '下雨了' });
  await post(page, token, '/confessions/comments/create', { confession_id, content: '带伞' });
  await openSignedIn(page, phone, `/confession-detail?postId=${confession_id}`);
  await expect(page.getByText('带伞')).toBeVisible();
}

/** Opens the menu of another user's comment. */
async function openCommentMenu(page: Page, { phone }: Account) {
  const { token } = await createAccount(page);
  await post(page, token, '/users/updateEulaAgreement', {});
  const body = { content: '下雨了', is_public: true };
  const { confession_id } = await post(page, token, '/confessions/create', body);
  await post(page, token, '/confessions/comments/create', { confession_id, content: '带伞' });
  await openSignedIn(page, phone, `/confession-detail?postId=${confession_id}`);
  await expect(page.getByText('带伞')).toBeVisible();
  await button(page, '更多操作').last().click();
}

const readPost = (page: Page, { token }: Account) => {
  const id = new URL(page.url()).searchParams.get('postId');
  return get(page, token, `/confessions/getPublicById?id=${id}`);
};

const CASES: Record<string, Case> = {
  'a post': {
    path: '/confessions/create',
    prepare: async (page, { phone, token }) => {
      await post(page, token, '/users/updateEulaAgreement', {});
      await post(page, token, '/confessions/create', { content: '今天的云很好看' });
      await page.goto('/confess');
      await signIn(page, phone);
      await field(page, /./).fill('今天的云很好看');
    },
    submit: (page) => button(page, '提交帖子').click(),
    expectDone: (page) => expect(page).toHaveURL(/confessId=/),
    count: (page, me) => countRows(page, me, '/confessions/getListByUserId'),
  },
  'a moment with a picture': {
    path: '/confessions/create',
    prepare: async (page, { phone, token }) => {
      await post(page, token, '/confessions/create', { content: '今天的云\n很好看' });
      await page.goto('/moments-compose');
      await signIn(page, phone);
      await field(page, '这一刻的想法').fill('今天的云\n很好看');
      await chooseFiles(page, '添加图片或视频', 'local-server/pictures/scenes/luo.webp');
    },
    submit: (page) => button(page, '发表').click(),
    expectDone: (page) => expect(page).not.toHaveURL(/moments-compose/),
    count: (page, me) => countRows(page, me, '/confessions/getListByUserId'),
  },
  'a comment on a post': {
    path: '/confessions/comments/create',
    prepare: async (page, me) => {
      await openPost(page, me);
      await field(page, /./).fill('带伞');
    },
    submit: (page) => button(page, '发送').click(),
    expectDone: async (page) => {
      await expect(field(page, /./)).toHaveValue('');
      await expect(page.getByText('带伞')).toHaveCount(2);
    },
    count: async (page, me) => (await readPost(page, me)).comment_count,
  },
  'the deletion of a comment on a post': {
    path: '/confessions/comments/delete',
    prepare: async (page, me) => {
      await openPost(page, me);
      await button(page, '更多操作').last().click();
      await page.getByRole('menuitem', { name: '删除' }).click();
    },
    submit: (page) => button(page, '确定').click(),
    expectDone: (page) => expect(page.getByText('评论已删除')).toBeVisible(),
    count: async (page, me) => 1 - (await readPost(page, me)).comment_count,
  },
  'the like of a post': {
    path: '/confessions/votes/vote',
    prepare: async (page, me) => {
      await openPost(page, me);
      await button(page, '更多操作').first().click();
    },
    submit: (page) => page.getByRole('menuitem', { name: '喜欢 (0)' }).click(),
    expectDone: (page) => expect(page.getByLabel('1人喜欢')).toBeVisible(),
    count: async (page, me) => (await readPost(page, me)).vote_score,
  },
  'the deletion of a post': {
    path: '/confessions/delete',
    prepare: async (page, { phone, token }) => {
      await post(page, token, '/confessions/create', { content: '下雨了' });
      await openSignedIn(page, phone, '/user-moments');
      await button(page, '删除帖子').click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('下雨了')).toBeHidden(),
    count: async (page, me) => 1 - (await countRows(page, me, '/confessions/getListByUserId')),
  },
  'a comment on a work': {
    path: '/works/comments/create',
    prepare: async (page, me) => {
      await openComments(page, me);
      await field(page, /./).fill('写得真好');
    },
    submit: (page) => button(page, '发送').click(),
    expectDone: async (page) => {
      await expect(field(page, /./)).toHaveValue('');
      await expect(page.getByText('写得真好')).toHaveCount(2);
    },
    count: countComments,
  },
  'a reply in a long thread': {
    path: '/works/comments/create',
    prepare: async (page, me) => {
      await openComments(page, me, ['一', '二', '三', '四', '五', '同意']);
      await button(page, '回复').click();
      await field(page, /./).fill('同意');
    },
    submit: (page) => button(page, '发送').click(),
    expectDone: async (page) => {
      await expect(field(page, /./)).toHaveValue('');
      await expect(page.getByText('同意')).toHaveCount(1); // the older reply is on the second page
    },
    count: countComments,
  },
  'the deletion of a comment': {
    path: '/works/comments/delete',
    prepare: async (page, me) => {
      await openComments(page, me);
      await button(page, '删除').click();
    },
    submit: (page) => button(page, '确定').click(),
    expectDone: (page) => expect(page.getByText('暂无评论')).toBeVisible(),
    count: async (page, me) => -(await countComments(page, me)),
  },
  'the like of a comment': {
    path: '/works/comments/toggleLike',
    prepare: (page, me) => openComments(page, me),
    submit: (page) => button(page, '点赞').click(),
    expectDone: (page) => expect(button(page, '取消点赞')).toHaveText(/1/),
    count: async (page, { token }) => {
      const userId = new URL(page.url()).searchParams.get('userId');
      const { items } = await get(page, token, `/works/comments/getList?userId=${userId}`);
      return items[0].like_count;
    },
  },
  'the like of a work': {
    path: '/works/toggleLike',
    prepare: async (page, me) => {
      await openComments(page, me);
      await page.getByRole('tab', { name: '介绍' }).click();
    },
    submit: (page) => button(page, '喜欢').click(),
    expectDone: (page) => expect(button(page, '取消喜欢')).toBeEnabled(),
    count: (page, me) => countRows(page, me, '/works/getLikedList?limit=10'),
  },
  'a new character': {
    path: '/creation/createBlueprint',
    prepare: async (page, { phone }) => {
      await page.goto('/character-create');
      await signIn(page, phone);
      await field(page, '昵称').fill('小满');
      await save(page);
      await button(page, '更多操作').click();
      await button(page, '新建角色').click();
      await expect(field(page, '昵称')).toHaveValue('');
      await field(page, '昵称').fill('小满');
    },
    submit: save,
    expectDone: save, // saves the same work again
    count: (page, me) => countRows(page, me, '/chat/getBlueprintAgentList?scope=my_creations'),
  },
  'the publication of a work': {
    path: '/creation/publish',
    lateMs: 500,
    prepare: async (page, me) => {
      const id = await createWork(page, me.token, makeCharacterDraft('阿禾'));
      await publish(page, me.token, id);
      await openSignedIn(page, me.phone, `/user-profile?userId=${id}`);
      await button(page, '编辑角色').click();
      await field(page, '昵称').fill('阿禾二号');
    },
    submit: (page) => button(page, '编辑并发布').click(),
    expectDone: (page) => expect(page.getByText('已发布新版本')).toBeVisible(),
    count: async (page, me) => {
      const { items } = await get(page, me.token, '/chat/getBlueprintAgentList?scope=my_creations');
      return countRows(page, me, `/creation/listVersions?targetUserId=${items[0].user_id}`);
    },
  },
  'a cloned voice': {
    path: '/voice-materials/clone',
    prepare: async (page, { phone, token }) => {
      const sample = { dataUrl: 'data:audio/wav;base64,AAAA', fileName: 'voice.wav' };
      const uploaded = await post(page, token, '/voice-materials/uploadSample', sample);
      await post(page, token, '/voice-materials/clone', uploaded);
      await page.goto('/voice-material-create');
      await signIn(page, phone);
      await page.getByRole('tab', { name: '我的素材' }).click();
      await button(page, '复刻音色').click();
    },
    submit: (page) => {
      const buffer = Buffer.from('a voice');
      return chooseFiles(page, '音频文件', { name: 'voice.wav', mimeType: 'audio/wav', buffer });
    },
    expectDone: (page) => expect(button(page, '复刻音色2已添加')).toBeVisible(),
    count: (page, me) => countRows(page, me, '/voice-materials/getList?source=user'),
  },
  'the proof of a task': {
    path: '/user-task/submit',
    lateMs: 12_000,
    prepare: async (page, { phone, token }) => {
      const text_content = '聊天页的字可以再大一点吗';
      await post(page, token, '/user-task/submit', { user_task_id: 'feedback', text_content });
      await page.goto('/user-task-submit?user_task_id=feedback');
      await signIn(page, phone);
      await field(page, /^文字/).fill(text_content);
    },
    submit: (page) => button(page, /^提交审核/).click(),
    expectDone: (page) => expect(page.getByText('提交成功！')).toBeVisible(),
    count: async (page, { token }) =>
      (await get(page, token, '/user-task/getDetail?user_task_id=feedback')).my_submissions.length,
  },
  'a conversion of earnings': {
    path: '/user-earnings/convertToEnergyPack',
    lateMs: 12_000,
    prepare: async (page, { phone, token }) => {
      await page.request.post('/control/energy', { data: { phone, earnings: 300 } });
      await post(page, token, '/user-earnings/convertToEnergyPack', { amount: 50 });
      await page.goto('/user-earnings');
      await signIn(page, phone);
      await field(page, '兑换数量').fill('50');
    },
    submit: (page) => button(page, '换能量').click(),
    expectDone: async (page) => {
      await expect(page.getByText('兑换成功')).toBeVisible();
      await expect(page.getByText('200.00')).toBeVisible();
    },
    count: (page, me) =>
      countEnergyLogs(page, me, 'energy_type=earnings&log_type=earnings_to_energy_pack'),
  },
  'a withdrawal': {
    path: '/user-earnings/applyWithdraw',
    prepare: async (page, { phone }) => {
      await page.request.post('/control/energy', { data: { phone, earnings: 300 } });
      await page.goto('/user-earnings-withdraw');
      await signIn(page, phone);
      await field(page, /^提现能量数/).fill('200');
      await field(page, '可联系到您的微信号').fill('lumo_friend');
    },
    submit: (page) => button(page, '发起提现').click(),
    expectDone: (page) => expect(page.getByText('已提交提现申请')).toBeVisible(),
    count: async (page, { token }) =>
      Number((await get(page, token, '/users/getMe')).earnings_status === 'withdraw_frozen'),
  },
  "the use of a friend's invitation code": {
    path: '/promotion-invite/claim',
    prepare: async (page, { phone }) => {
      const friend = await createAccount(page);
      const { invite_code } = await get(page, friend.token, '/promotion-invite/getMyProgress');
      await page.goto('/user-center');
      await signIn(page, phone);
      await field(page, '邀请码').fill(invite_code);
    },
    submit: (page) => button(page, '领取').click(),
    expectDone: async (page) => {
      await expect(page.getByText('+200 能量')).toBeVisible();
      await button(page, '好的').click();
      await expect(page.getByLabel('我的能量，查看记录').locator('../..')).toContainText('400');
    },
    count: (page, me) => countEnergyLogs(page, me, 'category=reward'),
  },
  'the start of a divination': {
    path: '/divinations/create',
    prepare: async (page, me) => {
      await post(page, me.token, '/divinations/create', { question: QUESTION });
      await page.clock.install();
      await openSignedIn(page, me.phone, '/ask');
      await field(page, '想问的事').fill(QUESTION);
      await button(page, '开始占卜').click();
      const ready = button(page, '我已准备好开始');
      await advanceUntil(page, 1000, (soon) => expect(ready).toBeEnabled(soon));
    },
    submit: (page) => button(page, '我已准备好开始').click(),
    expectDone: (page) => expect(page).toHaveURL(/enter-mind/),
    count: (page, me) => countRows(page, me, '/divinations/getListByUserId'),
  },
  'adding a friend': {
    path: '/chat/addFriend',
    prepare: (page, { phone }) => openSignedIn(page, phone, '/user-profile?userId=20023'),
    submit: (page) => button(page, '添加到通讯录').click(),
    expectDone: (page) => expect(page).toHaveURL(/minichat\/chat\?/),
    count: (page, me) => countRows(page, me, '/chat/getContactList'),
  },
  'a pat': {
    path: '/chat/wake',
    prepare: async (page, { phone }) => {
      const { userId } = await createAccount(page);
      await openChat(page, userId, phone);
      await button(page, '展开灵感推荐').click();
    },
    submit: (page) => button(page, '拍一拍').click(),
    expectDone: (page) => expect(page.getByText(/^唤醒指令已发送/)).toBeVisible(),
    count: (page, me) => {
      const sessionId = new URL(page.url()).searchParams.get('sessionId');
      return countRows(page, me, `/chat/getMessages?sessionId=${sessionId}`);
    },
  },
  'the deletion of a friend': {
    path: '/users/deleteFriend',
    prepare: async (page, me) => {
      await post(page, me.token, '/chat/addFriend', { userId: '20023' });
      await openSignedIn(page, me.phone, '/user-profile?userId=20023');
      await button(page, '更多操作').click();
      await page.getByRole('menuitem', { name: '删除朋友' }).click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('已删除')).toBeVisible(),
    count: async (page, me) => -(await countRows(page, me, '/chat/getContactList')),
  },
  'the deletion of a chat': {
    path: '/chat/deleteSession',
    prepare: (page, me) => openChatDetail(page, me, '删除会话'),
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('已删除')).toBeVisible(),
    count: async (page, me) => -(await countRows(page, me, '/chat/getSessionList')),
  },
  'the clearing of a chat': {
    path: '/chat/clearSession',
    prepare: (page, me) => openChatDetail(page, me, '清空聊天记录'),
    submit: (page) => button(page, '清空').click(),
    expectDone: (page) => expect(page.getByText('已清空')).toBeVisible(),
    count: async (page, { token }) => {
      const { items } = await get(page, token, '/chat/getSessionList');
      const { sessionId } = items[0];
      const info = await get(page, token, `/chat/getSessionInfo?sessionId=${sessionId}`);
      return Number(info.first_message_at === null);
    },
  },
  'the deletion of a picture': {
    path: '/creation-media/delete',
    prepare: async (page, me) => {
      const picture = { prompt: '守灯塔的人', scene_type: MediaSceneType.Standing };
      await finishTasksUntil(page, post(page, me.token, '/creation-media/generateImage', picture));
      await openSignedIn(page, me.phone, '/creation-asset-library');
      await button(page, '选择素材 守灯塔的人').click();
      await button(page, '删除该资源').click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('该分类暂无素材')).toBeVisible(),
    count: async (page, me) => -(await countRows(page, me, '/creation-media/getList')),
  },
  'the deletion of a voice': {
    path: '/voice-materials/delete',
    prepare: async (page, me) => {
      const sample = { dataUrl: 'data:audio/wav;base64,AAAA', fileName: 'a.wav' };
      const voice = await post(page, me.token, '/voice-materials/uploadSample', sample);
      await finishTasksUntil(page, post(page, me.token, '/voice-materials/clone', voice));
      await openSignedIn(page, me.phone, '/voice-material-create');
      await page.getByRole('tab', { name: '我的素材' }).click();
      await button(page, /更多操作$/).click();
      await page.getByText('删除', { exact: true }).click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('暂无我的素材')).toBeVisible(),
    count: async (page, me) => -(await countRows(page, me, '/voice-materials/getList?source=user')),
  },
  'the deletion of a work': {
    path: '/creation/deleteBlueprint',
    prepare: async (page, me) => {
      await createWork(page, me.token, makeCharacterDraft('阿禾'));
      await openSignedIn(page, me.phone, '/user-center?tab=works');
      await holdUntilOpen(button(page, '查看 阿禾'), button(page, '删除该角色'));
      await button(page, '删除该角色').click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(button(page, '草稿（0）')).toBeVisible(),
    count: async (page, me) =>
      -(await countRows(page, me, '/chat/getBlueprintAgentList?scope=my_creations')),
  },
  'blocking a user': {
    path: '/blocks/create',
    prepare: async (page, me) => {
      await openCommentMenu(page, me);
    },
    submit: (page) => page.getByRole('menuitem', { name: '屏蔽该用户' }).click(),
    expectDone: (page) => expect(page.getByText('已屏蔽')).toBeVisible(),
    count: (page, me) => countRows(page, me, '/blocks/getList'),
  },
  'unblocking a user': {
    path: '/blocks/delete',
    prepare: async (page, me) => {
      const { userId } = await createAccount(page);
      await post(page, me.token, '/blocks/create', { blockedType: 'user', blockedId: userId });
      await openSignedIn(page, me.phone, '/my-block-list');
    },
    submit: (page) => button(page, '取消屏蔽').click(),
    expectDone: (page) => expect(page.getByText('你还没有屏蔽任何内容')).toBeVisible(),
    count: async (page, me) => -(await countRows(page, me, '/blocks/getList')),
  },
  'a linked e-mail address': {
    path: '/users/bindEmail',
    prepare: async (page, me) => {
      await openSignedIn(page, me.phone, '/account-setting');
      await page.getByRole('button').filter({ hasText: '邮箱未设置' }).click();
      await field(page, '邮箱').fill(`${me.phone}@lumo.example`);
      await button(page, '获取验证码').click();
      await expect(page.getByText('验证码已发送，请查收邮箱')).toBeVisible();
      await field(page, '验证码').fill('1234');
    },
    submit: (page) => button(page, '完成').click(),
    expectDone: (page) =>
      expect(page.getByText('绑定成功，后续您也可以通过该邮箱登录啦')).toBeVisible(),
    count: async (page, { token }) =>
      Number((await get(page, token, '/users/getMe')).email_verified === 1),
  },
  'a generated image': {
    path: '/creation-media/generateImage',
    lateMs: 12_000,
    prepare: async (page, me) => {
      await openSignedIn(page, me.phone, '/creation-portrait');
      await field(page, '形象描述').fill('守灯塔的人');
    },
    submit: (page) => button(page, '生成立绘').click(),
    expectDone: (page) => expect(page).toHaveURL('/creation-avatar-crop'),
    count: (page, me) => countRows(page, me, '/creation-media/getList'),
  },
  'a nickname': {
    path: '/users/update',
    prepare: async (page, me) => {
      await openSignedIn(page, me.phone, '/edit-profile');
      await page.getByRole('button').filter({ hasText: '昵称' }).click();
      await field(page, '设置昵称').fill('阿禾');
    },
    submit: async (page) => {
      await planFault(page, { path: '/users/update', error: '昵称30天内只能修改一次' });
      await button(page, '完成').click();
    },
    expectDone: (page) => expect(page.getByText('资料已更新')).toBeVisible(),
    count: async (page, { token }) =>
      Number((await get(page, token, '/users/getMe')).nickname === '阿禾'),
  },
  'a new password': {
    path: '/auth/resetPassword',
    prepare: async (page, { phone, token }) => {
      const email = `${phone}@lumo.example`;
      await post(page, token, '/users/bindEmail', { email, verificationCode: '1234' });
      await page.goto('/forgot-password');
      await field(page, '邮箱').fill(email);
      await button(page, '发送验证码').click();
      await field(page, '新密码').fill('brand-new');
      await field(page, '确认密码').fill('brand-new');
      await field(page, '验证码').fill('1234');
    },
    submit: (page) => page.keyboard.press('Enter'),
    expectDone: (page) => expect(page.getByText('密码重置成功可登录')).toBeVisible(),
    count: async (page, { phone }) => {
      const data = { email: `${phone}@lumo.example`, password: 'brand-new' };
      return Number((await (await page.request.post('/api/auth/login', { data })).json()).success);
    },
  },
  'an edited post': {
    path: '/confessions/update',
    prepare: async (page, me) => {
      await post(page, me.token, '/users/updateEulaAgreement', {});
      await post(page, me.token, '/confessions/create', { content: '下雨了' });
      await openSignedIn(page, me.phone, '/confess-list');
      await page.getByText('下雨了').click();
      await button(page, '编辑帖子').click();
      await field(page, '帖子内容').fill('雨停了');
    },
    submit: (page) => button(page, '提交帖子').click(),
    expectDone: (page) => expect(page.getByText('更新成功～')).toBeVisible(),
    count: async (page, me) => {
      const { items } = await get(page, me.token, '/confessions/getListByUserId');
      return Number(items[0].content === '雨停了');
    },
  },
  'the set-up of the moments': {
    path: '/agent-features/completeSetup',
    prepare: async (page, me) => {
      await openSignedIn(page, me.phone, '/user-moments');
      await button(page, '开启朋友圈和人生线').click();
    },
    submit: (page) => button(page, '保存配置').click(),
    expectDone: (page) => expect(page.getByText('配置已保存')).toBeVisible(),
    count: async (page, { token }) =>
      Number((await get(page, token, '/agent-features/getSettings')).setup_completed),
  },
  'a report': {
    path: '/reports/create',
    prepare: async (page, me) => {
      await openCommentMenu(page, me);
      await page.getByRole('menuitem', { name: '举报' }).click();
    },
    submit: (page) => button(page, '提交').click(),
    expectDone: (page) => expect(page.getByText('举报已提交')).toBeVisible(),
    count: (page, me) => countRows(page, me, '/blocks/getList'),
  },
  'the deletion of an account': {
    path: '/users/delete',
    prepare: async (page, me) => {
      await openSignedIn(page, me.phone, '/account-setting');
      await button(page, '删除账户').click();
    },
    submit: (page) => button(page, '删除').click(),
    expectDone: (page) => expect(page.getByText('账户已删除')).toBeVisible(),
    count: async (page, { token }) => {
      const headers = { authorization: `Bearer ${token}` };
      return Number((await page.request.get('/api/users/getMe', { headers })).status() === 401);
    },
  },
};

for (const [what, { path, lateMs, prepare, submit, expectDone, count }] of Object.entries(CASES)) {
  test(`${what} takes effect once and is confirmed, even if the response is lost`, async ({
    page,
  }) => {
    const me = await createAccount(page);
    await prepare(page, me);
    const countBefore = await count(page, me);
    await planFault(page, { path, loseResponse: true, lateMs });
    const lostResponse = page.waitForResponse(`**/api${path}*`);
    await submit(page);
    await expectDone(page);
    await lostResponse; // otherwise the count could miss a like, which the page shows at once
    expect((await count(page, me)) - countBefore).toBe(1);
  });
}

test('an offline like fails immediately, and the next tap succeeds once back online', async ({
  page,
  context,
}) => {
  const me = await createAccount(page);
  await openComments(page, me);
  await page.getByRole('tab', { name: '介绍' }).click();
  const like = button(page, '喜欢');
  await like.waitFor();
  await context.setOffline(true);
  await like.click();
  // Offline, the app doesn't check whether the request reached the server. That check would take 8
  // seconds.
  await expect(page.getByText('信号不太稳定')).toBeVisible({ timeout: 7000 });
  await context.setOffline(false);
  await expect(like).toBeEnabled();
  await like.click();
  await expect(button(page, '取消喜欢')).toBeEnabled({ timeout: 7000 });
  expect(await countRows(page, me, '/works/getLikedList?limit=10')).toBe(1);
});

test('a copy reopened during a save waits for the save, and a later change is kept as well', async ({
  page,
}) => {
  const { phone, token } = await createAccount(page);
  const { toUserId } = await post(page, token, '/chat/addFriend', { userId: '20023' });
  await openSignedIn(page, phone, `/user-profile?userId=${toUserId}`);
  const releaseSave = await delayRequest(page, '**/forkCustom/saveSettings*');
  const submit = button(page, '保存设定');
  await button(page, '修改设定').click();
  await field(page, '昵称').fill('外婆');
  await submit.click();
  await button(page, '返回').click();
  await button(page, '修改设定').click();
  await expect(submit).toBeDisabled();
  await releaseSave();
  await expect(submit).toBeEnabled();
  await expect(field(page, '昵称')).toHaveValue('外婆');
  await field(page, '昵称').fill('阿婆');
  await submit.click();
  await expect(page.getByText('设定已保存').last()).toBeVisible();
  const readName = async () =>
    (await get(page, token, `/forkCustom/getSettings?forkUserId=${toUserId}`)).nickname;
  await expect.poll(readName).toBe('阿婆');
});
