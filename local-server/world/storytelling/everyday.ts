import type { SceneScript } from './types';

/** One day of a story. The order of `hours` varies between works. */
type Day = { morning?: SceneScript; hours: readonly SceneScript[]; evening?: SceneScript };

/** The plot of stories without chapters. `{name}` is the character who reacts to the scene. */
export const DAYS: readonly Day[] = [
  {
    hours: [
      { text: '你在{name}身边坐下，问起手里的活儿。', topic: 'doing' },
      { text: '风向变了。你们一起抬头看了看天。', topic: 'weather' },
      { text: '不知是谁的肚子先响了一声。该吃点什么了。', topic: 'food' },
      { text: '你把路上听来的笑话讲给{name}听。', topic: 'joke' },
      { text: '你问{name}，世上的东西里最喜欢哪一样。', topic: 'likes' },
      { text: '有好一会儿，你们谁也没有说话。', topic: 'silence' },
      { text: '你四下看了一圈，问{name}平时都待在哪儿。', topic: 'where' },
    ],
    evening: { text: '天黑得很慢。你揉了揉眼睛，打了个哈欠。', topic: 'goodnight' },
  },
  {
    morning: { text: '第二天，你又来了，比昨天早一点。', topic: 'greeting' },
    hours: [
      { text: '你伸出手，轻轻拍了拍{name}。', topic: 'pat' },
      { text: '你认真地看了{name}一会儿，把心里的夸奖说出了口。', topic: 'praise' },
    ],
    evening: { text: '影子拉长了。你谢谢{name}陪了你一整天。', topic: 'thanks' },
  },
  {
    morning: { text: '又过了几天，你进门先问{name}，这阵子过得好不好。', topic: 'feeling' },
    hours: [
      { text: '你带来一个好消息，还没坐稳就说了出来。', topic: 'happy' },
      { text: '你们说起了明天。你问{name}有什么打算。', topic: 'plans' },
    ],
    evening: { text: '时候不早了。你站起来，说下次再来。', topic: 'bye' },
  },
  {
    morning: {
      text: '你推开门。{name}在老地方，像是算准了你会来。你问吃过了没有。',
      topic: 'meal',
    },
    hours: [
      { text: '你忍不住问{name}，当初为什么愿意让你留下来。', topic: 'why' },
      { text: '你也想听个笑话。这一回，轮到{name}讲了。', topic: 'jokeWanted' },
      { text: '你说，其实这些日子，你一直惦记着{name}。', topic: 'fond' },
    ],
  },
];
