import { MediaSceneType } from '@/shared/chat/sessions';
import type { UserGender } from '@/shared/creation/types';
import { readGender } from './one-tap/readIdea';
import type { StoryPerson } from './stories/types';
import { CHARACTER_SCRIPTS, STORY_SCRIPTS } from './works';

type Picture = { address: string; about: string; gender?: UserGender };

const isPerson = (who: string | StoryPerson): who is StoryPerson => typeof who !== 'string';

const PEOPLE: Picture[] = [
  ...CHARACTER_SCRIPTS,
  ...STORY_SCRIPTS.flatMap(({ cast }) => cast.map(({ who }) => who).filter(isPerson)),
].map(({ key, name, age, gender, looks, introduction }) => ({
  address: `imagined/standing/${key}.webp`,
  about: `${name} ${age} ${looks} ${introduction}`,
  gender,
}));

const CHARACTER_PLACES = CHARACTER_SCRIPTS.map(({ key, voice, opening }) => ({
  key,
  about: `${voice.place} ${opening}`,
}));

const PLACES: Picture[] = [
  ...CHARACTER_PLACES,
  ...STORY_SCRIPTS.map(({ key, title, synopsis }) => ({ key, about: `${title} ${synopsis}` })),
].map(({ key, about }) => ({ address: `imagined/background/${key}.webp`, about }));

const SQUARE_PLACES: Picture[] = CHARACTER_PLACES.map(({ key, about }) => ({
  address: `scenes/${key}.webp`,
  about,
}));

const GENDER_WEIGHT = 5;

export type Wish = { scene_type: MediaSceneType; prompt: string; ratio?: string };

/**
 * "Draws" a picture for a description: the one whose own description is most like it. What somebody
 * has already comes again only when there is nothing else left.
 */
export function imagine({ scene_type, prompt, ratio }: Wish, known: readonly string[]): string {
  let pictures = PEOPLE;
  if (scene_type === MediaSceneType.Background) {
    pictures = ratio === '1:1' ? SQUARE_PLACES : PLACES;
  }
  const fresh = pictures.filter(({ address }) => !known.includes(address));
  const choice = fresh.length > 0 ? fresh : pictures;
  const wanted = readGender(prompt);
  const wordsOfEach = choice.map(({ about }) => wordsOf(about));
  const weights = [...wordsOf(prompt)].map((word) => {
    const found = wordsOfEach.filter((words) => words.has(word)).length;
    return { word, weight: found && Math.log(choice.length / found) }; // a rare word tells more
  });
  // Descriptions that are like none of them start at different places.
  const start = [...prompt].reduce((sum, one) => sum + (one.codePointAt(0) ?? 0), 0);
  const ranked = choice
    .map(({ address, gender }, index) => {
      const shared = weights.filter(({ word }) => wordsOfEach[index]?.has(word));
      const likeness = shared.reduce((sum, { weight }) => sum + weight, 0);
      const isWanted = gender !== undefined && gender === wanted;
      return {
        address,
        likeness: isWanted ? likeness + GENDER_WEIGHT : likeness,
        turn: (index + start) % choice.length,
      };
    })
    .sort((a, b) => b.likeness - a.likeness || a.turn - b.turn);
  return ranked[0]?.address ?? '';
}

/** Characters and pairs of them stand in for words, which Chinese doesn't part. */
function wordsOf(text: string): Set<string> {
  const found = text.matchAll(/([\p{L}\p{N}])(?=([\p{L}\p{N}]?))/gu);
  return new Set(Array.from(found, ([, one = '', next = '']) => [one, one + next]).flat());
}
