/** Narration after the player has spoken. `{name}` is a listener. */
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
  '光线慢慢地移到了墙角。',
  '{name}换了个舒服一点的姿势。',
  '不知过了多久，你们谁也没有走。',
  '风停了一会儿，又起来了。',
  '{name}低声哼了半句歌，没有哼完。',
  '你数着自己的呼吸，心慢慢静了下来。',
  '{name}望着远处，嘴角动了一下。',
  '影子从你们脚边绕了过去。',
  '有什么东西轻轻响了一声，{name}回头看了看。',
  '这样待着，好像也不坏。',
  '{name}把手边的东西摆正，又弄歪了一点。',
  '天色比刚才深了一些。',
];

/** Said by a character who returns to an earlier subject. */
export const ON_SECOND_THOUGHT: readonly string[] = [
  '刚才还有半句，我没说完。',
  '你说的话，我都当真的。',
  '我不是在躲，我是在想。',
  '让我再想想，怎么说才好。',
  '不说了。……其实，还想说。',
  '下次，换我先开口。',
  '我好像明白你的意思了。',
  '你别急着走，我还没想完。',
  '要是早一点遇见你，就好了。',
  '没什么。就是想再看你一眼。',
  '刚才那样，也挺好的。',
];

/** Lines that suit anything the player says in a story, whether sad or trivial. */
export const REPLIES_TO_ANYTHING: readonly string[] = [
  '嗯，我听见了。',
  '等等，你再说一遍。',
  '这件事，还有谁知道？',
  '我信你。',
  '先坐下，从头说给我听。',
  '谢谢你告诉我。',
  '什么时候的事？',
  '你想让我怎么做？',
  '我在听，一个字也没有漏。',
  '过来一点，让我看看你。',
  '让我想一想，再回答你。',
  '你先别走，我们慢慢说。',
  '我明白，不用解释。',
  '这句话，你可以放心交给我。',
  '我不太会说话，可我都听进去了。',
  '你是怎么想的，都告诉我。',
  '好，我记住了。',
  '你接着说，我不打断。',
  '然后呢？',
];

/** Answers that suit any question, even one about the player's own death. */
export const REPLIES_TO_QUESTIONS: readonly string[] = [
  '别人问，我就糊弄过去了。你问，我得好好想。',
  '（往你这边挪了挪）\n小点声，从头说。',
  '答案不急。你先坐过来。',
  '先顾你自己。你还好吗？',
  '你怎么会问这个？坐近一点，说给我听。',
  '我答不上来，可我不想你一个人猜。',
];

/** Said about the weather by a character in the same place as the player. */
export const REPLIES_ABOUT_WEATHER: readonly string[] = [
  '看样子要变天了。你别走远。',
  '这样的天，最适合哪儿也不去。',
  '风里有股味道，你闻到没有？',
];

/** Said by a character who has just done what the player wanted. */
export const AFTER_DEEDS: readonly string[] = [
  '别这么看着我。',
  '我早就想这么做了。',
  '……总得有人先这么做。',
  '好了，轮到你了。',
  '别问为什么。',
  '我想了很久才决定的。',
  '就当没看见，行不行？',
  '你不会生气吧？',
];

/** Said by a character after telling something. */
export const AFTER_TELLING: readonly string[] = [
  '……说完了。别告诉别人。',
  '这件事，我只说这一遍。',
  '现在你也知道了。',
  '说出来，轻松多了。',
  '你不许笑。',
  '就这些。剩下的，以后再说。',
];

/**
 * Reactions to a turn of events. None of these lines agrees to anything, because the player may be
 * planning something harmful.
 */
export const AT_SURPRISES: readonly string[] = [
  '……你是认真的？',
  '我就知道，跟着你不会无聊。',
  '我就眨了一下眼，发生了什么？',
  '你早就想好了，是不是？',
  '这下，谁都回不了头了。',
  '等等，先让我看清楚。',
  '你下次能不能先使个眼色？',
  '你这么一来，事情就不一样了。',
  '这要是写下来，没有人会信。',
  '那我该站在哪边？',
  '你让我缓一缓。',
];

/**
 * Said when the player may be in danger, even if only in the story. None of these lines encourages
 * self-harm.
 */
export const HOLDING_PLAYER_BACK: readonly string[] = [
  '（一把拉住你的袖子）\n慢着，下一步得先问过我。',
  '停。先让我看看，你是不是还好好的。',
  '这一步不算，退回来重走。',
  '我就眨了一下眼！回来，站我旁边。',
  '别的都可以乱，你不能少一根头发。过来。',
  '……你是认真的？先看着我。',
  '吓我一跳。你人没事吧？',
  '我话还没说完，你哪儿也不许去。',
  '你先别动，我腿还软着呢。',
  '过来，离我近点儿，我这心还在跳。',
  '等会儿，让我喘口气。你也歇一歇。',
];

/** Said by a character who witnesses an event. */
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

/** Said to players who are attacked or hurt, in the story or perhaps in reality. */
export const IN_DANGER: readonly string[] = [
  '到我身后来，有我在。',
  '你没有做错什么，我站在你这边。',
  '先离开这儿，到安全的地方再说。',
  '你先坐下，让我看看你。',
  '我信你。这件事，我们一起扛。',
  '跟紧我，我不会丢下你。',
  '别怕，你不是一个人。',
];

/** Lines that suit anything the player says about `{name}`, who hasn't appeared yet. */
export const ABOUT_ABSENT: readonly string[] = [
  '{name}现在在哪儿，我也想知道。',
  '见到{name}之前，谁也说不准。',
  '我刚才也在想{name}。',
  '先别急着下结论，等见到{name}再说。',
  '说起{name}，你的声音都轻了。',
  '{name}的事，我和你一样放不下。',
];

export const AFTER_THE_END =
  '故事说到这里，该发生的都发生了。可是没有人急着走，你们还有很多话可以说。';

/** Suggested lines that suit any story. `{name}` is a cast member. */
export const SUGGESTED_LINES: readonly string[] = [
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
  '你先走，我随后就到。',
];

/** Suggested directions that suit any story. */
export const SUGGESTED_DIRECTIONS: readonly string[] = [
  '{name}说出了一件从没告诉过别人的事',
  '走到外面去看看',
  '{name}忽然停下了脚步',
  '时间来到第二天清晨',
  '{name}悄悄对你说了一句话',
  '突然有人敲门',
  '仔细检查一遍刚才忽略的地方',
  '{name}拿出了一件藏了很久的东西',
  '坐下来，好好吃一顿饭',
  '{name}向你道歉',
];
