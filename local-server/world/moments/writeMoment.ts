import { AgentMode } from '@/shared/chat/sessions';
import type { Post } from '../posts';
import { partsOf } from '../replies/memory';
import { makePersona } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { isAboutEverydayLife } from '../replies/readNotes';
import type { WorkCopy } from '../works';

type Moment = Pick<Post, 'content' | 'images' | 'location' | 'lifeEvent'>;

/** The number of posts that each predefined character has when the server starts. */
export const PAST_MOMENT_COUNT = 2;

const QUIET_DAY_LINES = [
  '今天也好好过完了。',
  '傍晚的云很好看，抬头看了很久。',
  '忙完了，给自己倒了杯热水。',
];

/** Returns the character's scripted post for the turn, or generates one if there is none. */
export function writeMoment(speaker: Pick<WorkCopy, 'work' | 'draft'>, turn: number): Moment {
  const { work } = speaker;
  const { voice, region, moments = [] } = work;
  const script = moments[turn];
  const post = script
    ? {
        content: script.text,
        lifeEvent: { mood: script.mood, mood_emoji: script.emoji, narrative: script.story },
      }
    : writeEverydayPost(speaker, turn);
  return {
    ...post,
    images: choosePictures(speaker, turn),
    location: region && { city: region[1], place: voice?.place },
  };
}

function writeEverydayPost({ work, draft }: Pick<WorkCopy, 'work' | 'draft'>, turn: number) {
  const { voice } = work;
  const known = draft.mode === AgentMode.Character ? makePersona(draft, voice).texts : [];
  const texts = known.filter(isAboutEverydayLife);
  const lines = voice
    ? [...voice.lines.doing, ...voice.lines.likes, ...voice.sayings]
    : [...texts, ...QUIET_DAY_LINES];
  const line = pickInTurn(lines, turn);
  // The app offers the story behind a post for every life event, even if the text is empty.
  const lifeEvent =
    texts.length > 0
      ? { mood: voice?.mood ?? '平静', mood_emoji: '', narrative: pickInTurn(texts, turn) }
      : null;
  return { content: partsOf(line).join('\n'), lifeEvent };
}

/** Returns the images of a post. Some posts have none. */
function choosePictures({ work, draft }: Pick<WorkCopy, 'work' | 'draft'>, turn: number) {
  const { album = [] } = work;
  const all = [...album, ...draft.userFields.intro_images];
  return pickInTurn([album, [], all], turn);
}
