import type { SkitInputType } from '@/shared/chat/message-content';
import type { PlotChapter } from '@/shared/creation/types';
import type { SpeechTopic } from '../replies/commonLines';
import type { Memory } from '../replies/memory';
import type { Persona } from '../replies/persona';

/** One step of a chapter; see `writeScene` for its text. */
export type SceneScript = {
  text: string;
  /** What somebody of the cast then speaks of. */
  topic?: SpeechTopic;
  /** What the player could say next. */
  lines?: readonly string[];
  /** Where the player could take the story next. */
  turns?: readonly string[];
  /** Names what the player has yet to bring about; the chapter waits for it. */
  isAim?: true;
};

/** By the story's key; a list for each chapter. The last scene reaches what the chapter is for. */
export type StoryScenes = Record<string, readonly (readonly SceneScript[])[]>;

type Chapter = PlotChapter & { scenes: readonly SceneScript[] };

export type Member = Persona & {
  /** The index of the chapter whose first scene brings them into the story. */
  comesIn: number;
  /** What people call them behind their backs. */
  names: readonly string[];
};

/** A story as it is told: whoever wrote it, it has somebody who speaks and something to come. */
export type Plot = {
  title: string;
  /** All but the player's own role, whoever is still to come among them. */
  cast: readonly Member[];
  chapters: readonly Chapter[];
  /** Nobody has written a chapter, so days pass together. */
  isEveryday: boolean;
};

export type Deed = { type: SkitInputType; text: string };

/** How far a story has come after one of its sections; a retelling goes back to an earlier one. */
export type Tale = {
  chapter: number;
  isEveryday?: boolean;
  /** The texts of this chapter's scenes that have been told. */
  told: readonly string[];
  /** Whether the last section has moved the plot on; the next one then gives the player room. */
  hasMoved: boolean;
  /** What the player did last, as long as nobody has come back to it. */
  deed?: Deed;
  /** What each speaker keeps in mind, by name; the narrator has no name and knows all that was said. */
  memories: Readonly<Record<string, Memory>>;
};
