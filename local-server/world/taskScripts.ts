/**
 * A task that earns energy. `needs` lists the required parts of a submission, each with the reason
 * for the rejection if it is missing.
 */
export type TaskScript = {
  id: string;
  title: string;
  reward: [min: number, max: number];
  /** `perDay` and `inAll` limit a user's pending and approved submissions, if defined. */
  perDay?: number;
  inAll?: number;
  content: string;
  needs: { link?: string; picture?: string; words?: string };
};

export const TASKS: readonly TaskScript[] = [
  {
    id: 'share',
    title: '把喜欢的角色分享给更多人',
    reward: [50, 200],
    perDay: 2,
    needs: { link: '没有看到帖子链接，请补充后重新提交', picture: '请附上帖子的截图' },
    content: `在你常用的社区发一条帖子，讲讲你和角色之间的故事。

![角色的日常](scenes/bai-li.webp "width=240")

## 怎么做

1. 写下至少 **50 个字** 的真实感受
2. 配上一张聊天截图，记得遮住个人信息
3. 帖子保持公开至少三天

## 提交什么

- 帖子的链接
- 帖子的截图，1 到 12 张

> 截图越完整，奖励越高。`,
  },
  {
    id: 'feedback',
    title: '告诉我们哪里不好用',
    reward: [20, 100],
    inAll: 5,
    needs: { words: '描述太短了，请写清楚你做了什么、看到了什么' },
    content: `遇到卡顿、错字或者让你困惑的地方？写下来，我们逐条看。

**请说明：**

- 你当时在做什么
- 你看到了什么
- 你希望它怎样

有截图更好。常见问题可以先看看[使用指南](/official/help-center)。`,
  },
  {
    id: 'cover',
    title: '为官方角色画一张同人图',
    reward: [300, 300],
    inAll: 1,
    needs: { picture: '没有收到作品图片' },
    content: `选一个官方角色，画下你心里的 TA。

![上弦月的渡口](scenes/xie-wujiu.webp)

手绘、板绘都可以，**请不要使用 AI 生成**。入选的作品会出现在角色的动态里，并署上你的名字。`,
  },
];
