import { MediaSceneType } from '@/shared/chat/sessions';
import type { UserGender } from '@/shared/creation/types';
import type { GenerateMediaAspectRatio } from '@/shared/generation/media-params';
import { ownValue } from '@/shared/util/values';
import { readGender } from './one-tap/readIdea';
import { seedOf } from './replies/pickInTurn';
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

const STORY_PLACES = STORY_SCRIPTS.map(({ key, title, synopsis }) => ({
  key,
  about: `${title} ${synopsis}`,
}));

const picturesIn = (folder: string, places: { key: string; about: string }[]): Picture[] =>
  places.map(({ key, about }) => ({ address: `${folder}/${key}.webp`, about }));

const TALL_PLACES = picturesIn('imagined/background', [...CHARACTER_PLACES, ...STORY_PLACES]);
const SQUARE_PLACES = picturesIn('scenes', CHARACTER_PLACES);

/** None of these images is wider than it is high, so the wide ratios get the square ones. */
const PLACES: Record<GenerateMediaAspectRatio, Picture[]> = {
  '9:16': TALL_PLACES,
  '3:4': picturesIn('works', STORY_PLACES),
  '1:1': SQUARE_PLACES,
  '4:3': SQUARE_PLACES,
  '16:9': SQUARE_PLACES,
};

export type PictureRequest = { scene_type: MediaSceneType; prompt: string; ratio?: string };

/**
 * Returns the address of the image whose description is most similar to the prompt. A person has the
 * gender that the prompt mentions, if possible. Images in `known` are reused only if no others are
 * left.
 */
export function pickSimilarPicture(
  { scene_type, prompt, ratio }: PictureRequest,
  known: readonly string[],
): string {
  const pictures =
    scene_type === MediaSceneType.Background ? (ownValue(PLACES, ratio) ?? TALL_PLACES) : PEOPLE;
  const fresh = pictures.filter(({ address }) => !known.includes(address));
  const candidates = fresh.length > 0 ? fresh : pictures;
  const wantedGender = readGender(prompt);
  const wordsByPicture = candidates.map(({ about }) => splitWords(about));
  const weights = [...splitWords(prompt)].map((word) => {
    const pictureCount = wordsByPicture.filter((words) => words.has(word)).length;
    // Rare words weigh more.
    return { word, weight: pictureCount && Math.log(candidates.length / pictureCount) };
  });
  // If no image is similar, the choice still depends on the prompt.
  const start = seedOf(prompt);
  const ranked = candidates
    .map(({ address, gender }, index) => {
      const shared = weights.filter(({ word }) => wordsByPicture[index]?.has(word));
      // Without the division, long descriptions would win over short ones that fit better.
      const likeness =
        shared.reduce((sum, { weight }) => sum + weight, 0) /
        Math.sqrt(wordsByPicture[index]?.size || 1);
      const genderRank = gender !== undefined && gender === wantedGender ? 0 : 1;
      return { address, genderRank, likeness, turn: (index + start) % candidates.length };
    })
    .sort((a, b) => a.genderRank - b.genderRank || b.likeness - a.likeness || a.turn - b.turn);
  return ranked[0]?.address ?? '';
}

/** Uses single characters and pairs of them as words, because Chinese has no spaces. */
function splitWords(text: string): Set<string> {
  const found = text.matchAll(/([\p{L}\p{N}])(?=([\p{L}\p{N}]?))/gu);
  return new Set(
    Array.from(found, ([, character = '', next = '']) => [character, character + next]).flat(),
  );
}
