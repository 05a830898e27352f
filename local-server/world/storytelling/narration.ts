/** `{name}` is whoever speaks next. */
export const AFTER_LINES: readonly string[] = [
  '{name}听完，没有马上回答。',
  '{name}抬起眼睛，认真地看了看你。',
  '你的话说完，周围静了一静。',
  '{name}往你这边靠近了半步。',
  '{name}像是没料到你会这么说。',
  '这句话落了地，{name}的神色变了一变。',
  '{name}转过身来，正对着你。',
  '{name}张了张嘴，又重新想了一遍。',
  '没有人抢着接话。过了一会儿，{name}开了口。',
  '{name}把你的话在心里过了一遍。',
  '{name}没有躲开你的目光。',
  '{name}轻轻点了点头。',
];

export const QUIET_MOMENTS: readonly string[] = [
  '一时间，谁也没有说话。',
  '{name}像是想起了什么，又摇了摇头。',
  '时间一点一点地过去。',
  '{name}低着头想了很久。',
  '远处传来一点动静，很快又没了。',
  '{name}看着你，等你先开口。',
  '事情好像平静下来了，又好像才刚刚开始。',
  '{name}深深地吸了一口气。',
  '你们交换了一个眼神。',
  '{name}往前走了几步，又停下来等你。',
];

/** Said by whoever sees the player turn the story. */
export const AT_TURNS: readonly string[] = [
  '……你是认真的？',
  '等等，先让我看清楚。',
  '我就知道，跟着你不会无聊。',
  '好，那就这么办。',
  '小心一点，我在你后面。',
  '你早就想好了，是不是？',
  '这下，谁都回不了头了。',
  '别急，一步一步来。',
  '原来还可以这样。',
  '你这么一来，事情就不一样了。',
  '我没有意见。真的没有。',
  '那我该站在哪边？',
];

/** Said by whoever is there when something happens. */
export const AT_SCENES: readonly string[] = [
  '你也看见了，对吧？',
  '先别出声。听。',
  '……这和我想的不一样。',
  '我就知道，不会这么简单。',
  '站近一点，别走散了。',
  '这件事，我好像知道一点。',
  '现在回头还来得及。不过，你不会回头。',
  '等一等，让我想想。',
  '你怎么看？我想先听你说。',
  '该来的，还是来了。',
];

export const AFTER_THE_END =
  '故事说到这里，该发生的都发生了。可是没有人急着走，你们还有很多话可以说。';

/** What players could say anywhere; `{name}` is one of the cast. */
export const COMMON_LINES: readonly string[] = [
  '{name}，你刚才想说什么？',
  '我总觉得，事情没有这么简单。',
  '{name}，这件事你怎么看？',
  '别怕，有我在。',
  '{name}，你是不是有事瞒着我？',
  '我们现在该怎么办？',
  '{name}，谢谢你。',
  '先等等，让我想一想。',
  '{name}，给我讲讲你自己吧。',
  '如果重来一次，你还会这么选吗？',
  '{name}，你信我吗？',
  '你们先走，我随后就到。',
];

/** Where players could take any story. */
export const COMMON_TURNS: readonly string[] = [
  '{name}说出了一件从没告诉过别人的事',
  '走到外面去看看',
  '{name}忽然停下了脚步',
  '时间来到第二天清晨',
  '{name}和你单独说了几句话',
  '突然有人敲门',
  '仔细检查一遍刚才忽略的地方',
  '{name}拿出了一件藏了很久的东西',
  '所有人坐下来，好好吃了一顿饭',
  '{name}向你道歉',
];
