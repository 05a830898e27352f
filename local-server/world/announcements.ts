/** Ready-made announcements. The Markdown title of an image or video contains its size. */
export const ANNOUNCEMENTS: readonly string[] = [
  `## 不夜客栈，今晚开张

本周的新故事来了。**《不夜客栈》**收留所有睡不着的人，掌柜只问一句：你在等谁？

![视频](imagined/background/sleepless-inn.webm "width=180 height=320 autoplay=true")

在“发现”里搜索“不夜客栈”，就能入住。`,
  `## 和角色聊天，更像聊天了

- 长按一条消息，可以翻译成中文
- 角色没有回应时，拍一拍就能唤醒
- 朋友圈里，他们会记得你说过的话

![雾港的夜](scenes/luo.webp "width=240")

遇到问题？[使用指南](/official/help-center) 里有答案。`,
];
