import type { UserGender } from '@/shared/creation/types';
import type { WorkHistory } from '../characters/types';
import type { TagName } from '../tags';

/** Somebody who exists in one story only. */
export type StoryPerson = {
  /** Also the name of the person's pictures. */
  key: string;
  name: string;
  gender: UserGender;
  age: string;
  introduction: string;
  nature: string;
  manner: string;
  looks: string;
};

export type CastScript = {
  /** The part in the story. */
  role: string;
  /** A published character, by its key, or somebody written for the story. */
  who: string | StoryPerson;
  /** The role that the user plays; without one, users play themselves. */
  isPlayer?: boolean;
};

export type StoryScript = WorkHistory & {
  /** Also the name of the cover. */
  key: string;
  title: string;
  author?: string;
  tags: TagName[];
  synopsis: string;
  bible: string;
  note: string;
  cast: CastScript[];
  /** See `writeScene`. */
  opening: string;
  /** What the user could say first. */
  choices: string[];
  chapters: { title: string; content: string; success: string }[];
};
