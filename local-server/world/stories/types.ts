import type { UserGender } from '@/shared/creation/types';
import type { WorkHistory } from '../characters/types';
import type { TagName } from '../tags';

/** A character who exists in only one story. */
export type StoryPerson = {
  /** Also the file name of the character's images. */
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
  role: string;
  /** The key of a published character, or a character written for the story. */
  who: string | StoryPerson;
  /** True for the user's role. In a story without such a role, users play themselves. */
  isPlayer?: boolean;
};

export type StoryScript = WorkHistory & {
  /** Also the file name of the cover. */
  key: string;
  title: string;
  author?: string;
  tags: TagName[];
  synopsis: string;
  bible: string;
  note: string;
  cast: CastScript[];
  /** In the format of `writeScene`. */
  opening: string;
  /** Suggestions for the user's first move. Those in quotation marks are spoken. */
  choices: string[];
  chapters: { title: string; content: string; success: string }[];
};
