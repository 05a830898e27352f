import type { SkitInputType } from '@/shared/chat/message-content';
import type { PlotChapter } from '@/shared/creation/types';
import type { SpeechTopic } from '../replies/commonLines';
import type { Memory } from '../replies/memory';
import type { Persona } from '../replies/persona';

/** One scene of a chapter. The text has the format of `writeScene`. */
export type SceneScript = {
  text: string;
  /** What a character talks about after the scene. */
  topic?: SpeechTopic;
  /** What the player could say next. */
  lines?: readonly string[];
  /** Directions that the player could give next. */
  turns?: readonly string[];
  /**
   * True if the scene names the chapter's goal. The story then waits for the player to reach it.
   */
  isAim?: true;
};

/** The scenes of each chapter by the story's key. The last scene of a chapter reaches its goal. */
export type StoryScenes = Record<string, readonly (readonly SceneScript[])[]>;

type Chapter = PlotChapter & { scenes: readonly SceneScript[] };

export type Member = Persona & {
  /** The index of the chapter in which the character first appears. */
  firstChapter: number;
  /** All names that others use for the character. */
  names: readonly string[];
};

/** A story prepared for telling. It always has scenes, even if the author hasn't written any. */
export type Plot = {
  title: string;
  /** All characters except the player's role, including those who appear later. */
  cast: readonly Member[];
  chapters: readonly Chapter[];
  /** Whether the story has no written chapters, so that everyday scenes replace them. */
  isEveryday: boolean;
};

export type Deed = { type: SkitInputType; text: string };

/**
 * The progress of a story after a section. If a section is rewritten, the story continues from the
 * progress before it.
 */
export type Tale = {
  chapter: number;
  isEveryday?: boolean;
  /** The texts of this chapter's scenes that have already been told. */
  told: readonly string[];
  /** Whether the last section advanced the plot. If so, the next one leaves room for the player. */
  hasMoved: boolean;
  /** The player's last move, until a character has returned to it. */
  deed?: Deed;
  /** The memory of each speaker by name. The narrator has an empty name and remembers all lines. */
  memories: Readonly<Record<string, Memory>>;
};
