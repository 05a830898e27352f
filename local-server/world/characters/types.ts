import type { TransferValue } from '@/shared/chat/message-content';
import type { UserGender } from '@/shared/creation/types';
import type { TagName } from '../tags';

/** The topics for which each scripted character has its own lines. */
export type OwnTopic =
  | 'greeting'
  /**
   * Questions that the character can't answer. For questions about the character itself, `asked` is
   * usually used.
   */
  | 'question'
  | 'asked'
  | 'sad'
  | 'joke'
  | 'food'
  | 'weather'
  | 'goodnight'
  | 'pat'
  | 'picture'
  | 'transfer'
  | 'praise'
  | 'fond'
  | 'unknown'
  /** Remarks about everyday life. Some hide trouble, so the lines don't approve or pry. */
  | 'smallTalk'
  | 'who'
  | 'doing'
  | 'feeling'
  | 'meal'
  | 'likes'
  | 'plans'
  | 'why'
  | 'how'
  | 'when'
  | 'whether'
  | 'thanks'
  | 'bye'
  | 'insult'
  | 'silence'
  | 'voice'
  | 'place'
  | 'sticker'
  | 'name'
  | 'where'
  | 'jokeWanted'
  | 'happy'
  | 'spoken'
  | 'shown'
  /** Questions that the character asks to keep the conversation going. */
  | 'back';

/**
 * How a character talks. In `lines`, a line break starts a new message item, and an item in （） is
 * narration.
 */
export type CharacterVoice = {
  mood: string;
  /** In Hz. Undefined for characters that have no voice by default. */
  pitch?: number;
  /** The place that the character sends as its location. */
  place: string;
  /** The money that the character sends as a gift. */
  treat: TransferValue;
  /** Catchphrases that need no context. */
  sayings: string[];
  lines: Record<OwnTopic, string[]>;
};

/**
 * The history of a work before the server started. `created` and `updated` are numbers of days
 * before the start.
 */
export type WorkHistory = {
  /** May be a fraction, because each repeated view by the same user counts as a tenth. */
  views: number;
  likes: number;
  forks: number;
  created: number;
  updated: number;
  pinned?: boolean;
};

export type CharacterScript = WorkHistory & {
  /** Also the file name of the character's images. */
  key: string;
  name: string;
  gender: UserGender;
  age: string;
  region?: [province: string, city: string];
  /** The author's key in `People`. Absent for official works. */
  author?: string;
  /** True if the character also helps authors, for example with ideas for names. */
  isCreationHelper?: true;
  tags: TagName[];
  /** The stages of the relationship with a user, in order. */
  stages: string[];
  introduction: string;
  nature: string;
  manner: string;
  looks: string;
  /** The opening scene, in the format of `writeScene`. */
  opening: string;
  voice: CharacterVoice;
};
