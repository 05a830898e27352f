import type { TransferValue } from '@/shared/chat/message-content';
import type { UserGender } from '@/shared/creation/types';
import type { TagName } from '../tags';

/** What somebody's message is about, where each character has words of its own for it. */
export type OwnTopic =
  | 'greeting'
  /** Somebody asks what nobody has understood, perhaps of the character itself. */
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
  /** What the character itself asks, to keep a conversation going. */
  | 'back';

/**
 * How a character talks in chats. A line break starts the next item of the message; a line
 * wholly in （） is narration.
 */
export type CharacterVoice = {
  mood: string;
  /** In Hz; absent for those who only write. */
  pitch?: number;
  /** Where to find it. */
  place: string;
  /** What it sends to somebody who deserves something. */
  treat: TransferValue;
  /** Said in passing, whatever the topic. */
  sayings: string[];
  lines: Record<OwnTopic, string[]>;
};

/** How often a work was seen, liked and copied before the server started; times in days ago. */
export type WorkHistory = {
  /** A returning visitor's view counts for a tenth, so the sum has decimals. */
  views: number;
  likes: number;
  forks: number;
  created: number;
  updated: number;
  pinned?: boolean;
};

export type CharacterScript = WorkHistory & {
  /** Also the name of the character's pictures. */
  key: string;
  name: string;
  gender: UserGender;
  age: string;
  region?: [province: string, city: string];
  /** Absent for official works. */
  author?: string;
  /** Also helps people who write, with skills of its own. */
  isCreationHelper?: true;
  tags: TagName[];
  /** How the relationship grows, from the first meeting on. */
  stages: string[];
  introduction: string;
  nature: string;
  manner: string;
  looks: string;
  /** See `writeScene`. */
  opening: string;
  voice: CharacterVoice;
};
