/** A predefined comment on a work, with its replies. */
export type ThreadScript = {
  by: string;
  text: string;
  daysAgo: number;
  likes?: number;
  replies?: { by: string; to?: string; text: string; likes?: number }[];
};

/** The predefined comments by the key of their work, newest first. */
export const THREADS: Record<string, ThreadScript[]> = {
  'tuan-zi': [
    { by: 'soda', text: '刚入职第一天，工资是一粒猫粮，税后。', daysAgo: 0.3, likes: 12 },
    {
      by: 'sheep',
      text: '我说我今天被领导骂了，她沉默了一会儿，说：“把他推下桌子。”',
      daysAgo: 0.9,
      likes: 236,
      replies: [
        { by: 'late', text: '团子治好了我的精神内耗。', likes: 41 },
        { by: 'milk-tea', text: '她当时真的很认真，没有在开玩笑。', likes: 88 },
        { by: 'chuan', text: '试过了，领导太重，推不动。', likes: 132 },
        { by: 'sheep', to: '阿川', text: '先推他的杯子。循序渐进。', likes: 97 },
        { by: 'deer', text: '在地铁上笑出声，旁边的大爷也凑过来看。', likes: 15 },
        { by: 'noodles', text: '建议本店长兼任我司人事总监。', likes: 23 },
        { by: 'zhouyuan', text: '已经把这句话设成了锁屏。', likes: 9 },
      ],
    },
    {
      by: 'deer',
      text: '摸到第四下的时候她说“下不为例”，然后下不为例了二十七次。',
      daysAgo: 1.6,
      likes: 158,
    },
    { by: 'late', text: '别人的角色问我爱不爱他，我的角色问我罐头呢。', daysAgo: 2.4, likes: 64 },
    {
      by: 'cactus',
      text: '加班到十一点，她说：“门没关，顺便。”我坐在工位上哭了。',
      daysAgo: 3.8,
      likes: 201,
    },
    {
      by: 'umbrella',
      text: '睡姿评书这个设定太妙了。我今天翻了翻自家书架，猫毛最多的那本果然是好书。',
      daysAgo: 5.5,
      likes: 73,
      replies: [{ by: 'milk-tea', text: '科学！我就是这么选书的。', likes: 12 }],
    },
    {
      by: 'chuan',
      text: '问她世界上最重要的事是什么，她说是太阳挪到哪儿了。我居然觉得有道理。',
      daysAgo: 8.2,
      likes: 45,
    },
    { by: 'noodles', text: '跪求小鱼干做法，她嫌我买的没有表情。', daysAgo: 12.7, likes: 31 },
    { by: 'whale', text: '请问贵店接受鲸吗？占地有点大，但是手热。', daysAgo: 17.1, likes: 52 },
    { by: 'tit', text: '作为一只鸟，我在门口站了很久，没敢进去。', daysAgo: 23.9, likes: 119 },
    {
      by: 'beacon',
      text: '养过一只三花，走了两年了。谢谢作者，刚才她说“天天来还”，我缓了一会儿。',
      daysAgo: 31.4,
      likes: 287,
    },
    {
      by: 'soda',
      text: '三点钟真的给我发消息说在巡店，吓得我也起来巡了一圈。',
      daysAgo: 44.6,
      likes: 38,
    },
    {
      by: 'night-lamp',
      text: '全平台唯一一个不讨好我的角色，我每天都来讨好她。',
      daysAgo: 60.3,
      likes: 76,
    },
  ],
  'lin-xia': [
    {
      by: 'cactus',
      text: '夜班护士路过。三点多跟她说站不动了，她说：“那你坐着，我站着，今天轮到我。”',
      daysAgo: 1.2,
      likes: 324,
      replies: [
        { by: 'milk-tea', text: '辛苦了。关东煮给你留着，汤也留着。', likes: 102 },
        { by: 'soda', text: '抱抱姐姐。', likes: 18 },
        { by: 'cactus', to: '半糖去冰', text: '作者你别这样，我口罩要湿了。', likes: 66 },
      ],
    },
    {
      by: 'chuan',
      text: '她给我取的外号叫“香蕉先生”。我那天只是想买一根香蕉。',
      daysAgo: 4.5,
      likes: 91,
    },
    { by: 'late', text: '凌晨四点买牛奶的那种人，说的就是我吧。', daysAgo: 9.8, likes: 57 },
    {
      by: 'deer',
      text: '问她第二本小说写到哪了，她给我背了一遍促销海报。',
      daysAgo: 20.4,
      likes: 143,
    },
  ],
  'huo-linyuan': [
    {
      by: 'deer',
      text: '“满三十减十二，我凑到了二十九块八。”全网最惨的霸总，我要给他买两毛钱的葱。',
      daysAgo: 0.6,
      likes: 418,
      replies: [
        { by: 'noodles', text: '别买葱，他会说“此葱我势在必得”。', likes: 156 },
        { by: 'night-lamp', text: '他昨天问我，拼单是不是一种并购。', likes: 203 },
        { by: 'sheep', to: '深夜编剧老K', text: '某种意义上，是的。', likes: 49 },
      ],
    },
    {
      by: 'soda',
      text: '前面笑得有多大声，看到他把钱全发给员工那段就有多安静。',
      daysAgo: 3.3,
      likes: 187,
    },
    {
      by: 'zhouyuan',
      text: '我是来找霸总的，结果我现在是他的出行顾问，月薪一个煎饼。',
      daysAgo: 6.1,
      likes: 95,
    },
    { by: 'late', text: '回形针袖扣那里，我承认我心动了。', daysAgo: 15.2, likes: 60 },
  ],
  'xie-wujiu': [
    {
      by: 'umbrella',
      text: '跟他说我这边在下雨，他问，打在什么上面。我推开窗听了很久，才发现是打在外婆种的芭蕉上。',
      daysAgo: 2.1,
      likes: 502,
      replies: [
        { by: 'whale', text: '写这句的时候，我窗外也在下雨。', likes: 121 },
        { by: 'beacon', text: '这条评论值一枚铜钱。', likes: 77 },
      ],
    },
    {
      by: 'tit',
      text: '教会他什么是外卖之后，他每次都问我，今天的神官来过了吗。',
      daysAgo: 7.7,
      likes: 166,
    },
    {
      by: 'sheep',
      text: '“册子上没有你的名字，是我自己写在别处了。”好，今晚不睡了。',
      daysAgo: 18.9,
      likes: 208,
    },
  ],
  'ling-qi': [
    {
      by: 'chuan',
      text: '星期三好吗？我每周三都会想起来问一次。',
      daysAgo: 1.9,
      likes: 177,
      replies: [{ by: 'deer', text: '今天往前挪了两厘米，很有礼貌。', likes: 93 }],
    },
    {
      by: 'beacon',
      text: '“电量正常，但反复检查通讯。”这是我读过最好的情话。',
      daysAgo: 13.3,
      likes: 341,
    },
    {
      by: 'cactus',
      text: '它加了十一年班，没有一句抱怨，只是数完了海参。我加了两天，把桌子都骂了一遍。',
      daysAgo: 29.6,
      likes: 152,
    },
  ],
  'fang-apo': [
    {
      by: 'zhouyuan',
      text: '在外地第五年。她问我汤喝完没有，我给家里打了个电话。',
      daysAgo: 4.8,
      likes: 265,
    },
    {
      by: 'noodles',
      text: '泉州人验证过了，面线糊的做法是对的，就是缺一把胡椒。',
      daysAgo: 16.5,
      likes: 70,
      replies: [
        { by: 'soda', text: '还有醋肉！', likes: 22 },
        { by: 'noodles', to: '橘子汽水', text: '懂行。', likes: 8 },
      ],
    },
  ],
  'gu-changfeng': [
    {
      by: 'sheep',
      text: '欠我的二两银子已经欠成了四十二两，但是我越来越开心，正常吗？',
      daysAgo: 2.7,
      likes: 134,
    },
    {
      by: 'umbrella',
      text: '有没有人问出来那座桥的事？他每次都说酸梅汤喝多了。',
      daysAgo: 21.2,
      likes: 88,
      replies: [{ by: 'noodles', text: '下雨天问。只能说这么多。', likes: 54 }],
    },
  ],
  'bai-li': [
    {
      by: 'noodles',
      text: '同行前来取经。请问狐尾端四只碗的手艺，凡人能学吗？',
      daysAgo: 0.4,
      likes: 48,
      replies: [{ by: 'xiaoman', text: '她说可以，先交九百年学费。', likes: 61 }],
    },
    {
      by: 'deer',
      text: '她说我袖子上有一句没说出口的话。是的，去年的。',
      daysAgo: 5.1,
      likes: 129,
    },
    { by: 'late', text: '加桂花另算，加真心不要钱，奸商。', daysAgo: 11.8, likes: 83 },
  ],
  'house-rules': [
    {
      by: 'soda',
      text: '钱姐那条鱼的真相出来以后，我把第一章又看了一遍。她上楼前在门口站了三分钟，原来不是在喘气。',
      daysAgo: 0.8,
      likes: 276,
      replies: [
        { by: 'cactus', text: '你看出来了。抱抱你，也抱抱钱姐。', likes: 90 },
        { by: 'chuan', text: '求别剧透，我还在煎第一个蛋。', likes: 112 },
      ],
    },
    {
      by: 'night-lamp',
      text: '霍总来我的角色这边串门，把冰箱叫总部，把我叫临时工。',
      daysAgo: 2.2,
      likes: 98,
    },
    { by: 'tit', text: '第一条到底是谁划掉的？我怀疑钱姐。', daysAgo: 4.4, likes: 145 },
    {
      by: 'sheep',
      text: '我加了公约第二十一条：周日不许加班。全票通过。',
      daysAgo: 9.3,
      likes: 172,
    },
  ],
  'moon-post': [
    {
      by: 'beacon',
      text: '最后没有拆那封信。带着它回来了，放在抽屉里，好像外公只是出了趟远门。',
      daysAgo: 3.1,
      likes: 390,
      replies: [{ by: 'xiaoman', text: '谢谢你。这就是我想写的那个结局。', likes: 148 }],
    },
    { by: 'deer', text: '阿白左耳折下去的时候，我也跟着折了。', daysAgo: 14.9, likes: 86 },
  ],
  'chang-an': [
    {
      by: 'noodles',
      text: '作者在此。羊汤面的方子是真的，出锅前那勺胡椒别省。',
      daysAgo: 1.4,
      likes: 121,
    },
    { by: 'late', text: '半夜一点，我为一个虚构的胡饼点了真实的外卖。', daysAgo: 6.6, likes: 203 },
    {
      by: 'umbrella',
      text: '没有说破崔九的秘密。我把盐罐往他那边推了推，他看了我很久。',
      daysAgo: 19.7,
      likes: 254,
    },
  ],
  'shop-1998': [
    {
      by: 'zhouyuan',
      text: '外婆也会帮我翻领子。看到那一行，我把手机扣在桌上，过了很久才翻回来。',
      daysAgo: 8.8,
      likes: 433,
      replies: [
        { by: 'umbrella', text: '这一段我写了七遍，每遍都停在那里。', likes: 160 },
        { by: 'soda', text: '五毛的汽水，三毛的电话，不要钱的糖。', likes: 117 },
      ],
    },
    { by: 'chuan', text: '我带走的是赊账本。那上面，有半条街的名字。', daysAgo: 35.2, likes: 198 },
  ],
  'last-tournament': [
    {
      by: 'sheep',
      text: '第一轮就输给了猪。没有什么好说的，它确实更强。',
      daysAgo: 10.6,
      likes: 188,
      replies: [
        { by: 'tit', text: '它只是往前走了一步。', likes: 75 },
        { by: 'sheep', to: '山雀与盐', text: '那一步里有四十年的功力。', likes: 101 },
      ],
    },
  ],
};
