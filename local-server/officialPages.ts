import { Hono } from 'hono';
import { html } from 'hono/html';
import { sharedConfig } from '@/shared/config/settings';
import {
  DEFAULT_PROMOTION_INVITE_ENERGY_GRANT,
  PROMOTION_INVITE_LANDING_PATH_PREFIX,
} from '@/shared/energy/invites';
import { ENERGY_PER_CNY } from '@/shared/energy/math';
import { DEFAULT_USER_EARNINGS_CONFIG } from '@/shared/system-config/schemas';
import { WITHDRAWAL_TERMS } from './world/earnings';

const { earningsWithdrawMinAmount, earningsWithdrawFeeRatio } = WITHDRAWAL_TERMS;
const { commission_ratio } = DEFAULT_USER_EARNINGS_CONFIG.creator_commission;

type Page = { title: string; intro: string; sections: [heading: string, text: string][] };

const PAGES: Record<string, Page> = {
  '/protocol/service-terms': {
    title: '服务条款',
    intro: '这份条款说明 Lumo 提供什么，以及使用时需要留意的事。',
    sections: [
      ['我们提供什么', '在 Lumo，你可以和 AI 角色聊天、一起演绎故事，也可以创作自己的角色和剧本。'],
      [
        'AI 生成的内容',
        '角色的回复由 AI 生成，可能不准确，也不代表真人的观点。请不要把它当作医疗、法律或投资建议。',
      ],
      ['能量', '部分 AI 功能会消耗能量。每次消耗都能在“交易记录”里查到。'],
      [
        '请不要这样做',
        '发布违法、骚扰、色情或侵犯他人权利的内容。这类内容会被移除，账号也可能受到限制。',
      ],
      ['服务变动', '功能有较大调整或暂停时，我们会提前在官方公告里告诉你。'],
    ],
  },
  '/protocol/privacy': {
    title: '隐私政策',
    intro: '我们只收集让 Lumo 正常工作所需要的信息。',
    sections: [
      [
        '我们收集什么',
        '登录用的手机号或邮箱、你填写的资料、你的聊天和作品，以及用来排查问题的设备信息。',
      ],
      ['用来做什么', '让你登录、让角色记得你们的故事、改进功能，以及保护账号安全。'],
      ['谁能看到', '聊天内容只用于生成回复和必要的安全审核。我们不出售你的个人信息。'],
      ['由你决定', '你可以随时在“编辑资料”里修改信息，也可以在“设置”里删除账户。'],
    ],
  },
  '/protocol/terms-of-service': {
    title: '用户协议',
    intro: '使用 Lumo，即表示你和我们就下面几点达成一致。',
    sections: [
      ['你的账号', '请保管好密码和验证码，不要把账号转借给他人。'],
      ['你的作品', '你创作的角色和剧本归你所有。公开发布后，其他用户可以在 Lumo 里使用它们。'],
      ['友善相处', '尊重其他用户和创作者。遇到不合适的内容，可以举报或屏蔽。'],
      ['结束使用', '你可以随时停止使用并删除账户，删除后数据无法恢复。'],
    ],
  },
  '/official/help-center': {
    title: '使用指南',
    intro: '第一次来？从这里开始。',
    sections: [
      ['找到喜欢的角色', '在“发现”里搜索或按标签浏览，点开作品就能看到介绍并开始聊天。'],
      ['让聊天更有趣', '除了文字，你还可以发图片和表情。角色没有回应时，拍一拍就能唤醒。'],
      [
        '创作自己的角色',
        '填写设定、选一个声音，再写一段开场白。写不下去的时候，可以让 AI 帮你扩写。',
      ],
      ['能量从哪里来', '每天签到、完成任务、邀请好友和冥想都能获得能量。'],
    ],
  },
  '/official/creator-earnings': {
    title: '收益规则说明',
    intro: '别人使用你公开的作品时，你会得到分成。',
    sections: [
      [
        '怎么计算',
        `对方为聊天或剧情付出的能量，扣除模型和平台成本后，其中 ${commission_ratio * 100}% 归你。你自己使用自己的作品不产生收益。`,
      ],
      ['什么时候到账', '对方每次使用后立即到账，可以在“收益记录”里查到。'],
      ['换成能量', '1 收益可以换 1 能量，换得的能量不会过期。'],
      [
        '提现',
        `每 ${ENERGY_PER_CNY} 能量折合 1 元，单笔至少 ${earningsWithdrawMinAmount} 能量，手续费 ${earningsWithdrawFeeRatio * 100}%。工作人员会在 1 到 3 个工作日内联系你并打款，处理期间收益暂时不能使用。`,
      ],
    ],
  },
};

/** Pages that the app opens in a browser, and the landing page of its invitation links. */
export const officialPages = new Hono().get(`${PROMOTION_INVITE_LANDING_PATH_PREFIX}/:code`, (c) =>
  c.html(renderPage(describeInvitation(c.req.param('code')))),
);
for (const [path, page] of Object.entries(PAGES)) {
  officialPages.get(path, (c) => c.html(renderPage(page)));
}

function describeInvitation(code: string): Page {
  return {
    title: '好友邀请你来 Lumo',
    intro: '和 AI 角色聊天，一起演绎故事，也可以创作自己的角色。',
    sections: [
      ['邀请码', code],
      ['怎么领取奖励', '安装并登录后，打开“我”，在“填写邀请码”里输入上面的数字。'],
      ['奖励', `你和好友各得 ${DEFAULT_PROMOTION_INVITE_ENERGY_GRANT} 能量。`],
    ],
  };
}

function renderPage({ title, intro, sections }: Page) {
  return html`<!doctype html>
    <html lang="zh-CN">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title} · ${sharedConfig.appTitle}</title>
        <style>
          body {
            max-width: 640px;
            margin: 0 auto;
            padding: 32px 24px 48px;
            font: 16px/1.75 sans-serif;
            color: #333;
          }
          h1 {
            margin: 0 0 8px;
            font-size: 26px;
            color: #000;
          }
          h2 {
            margin: 28px 0 4px;
            font-size: 17px;
            color: #000;
          }
          p {
            margin: 0;
          }
          .intro {
            color: #666;
          }
          footer {
            margin-top: 40px;
            font-size: 14px;
            color: #999;
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        <p class="intro">${intro}</p>
        ${sections.map(
          ([heading, text]) =>
            html`<h2>${heading}</h2>
              <p>${text}</p>`,
        )}
        <footer>有疑问？写信给 ${sharedConfig.supportEmail}</footer>
      </body>
    </html>`;
}
