import type { SpeechTopic } from '../replies/commonLines';
import type { Memory } from '../replies/memory';
import type { Persona } from '../replies/persona';

/** One scene of a chapter. The text has the format of `writeScene`. */
export type SceneScript = {
  text: string;
  /** The topic of a character's line after the scene. */
  topic?: SpeechTopic;
  /** Suggested lines for the player's next move. */
  lines?: readonly string[];
  /** Suggested directions for the player's next move. */
  directions?: readonly string[];
};

/**
 * The scripted scenes of each chapter, by the story's key. The last scene of a chapter reaches the
 * chapter's goal.
 */
export type StoryScenes = Record<string, readonly (readonly SceneScript[])[]>;

/** A scene with the index of its chapter. The chapter's first scene has its heading. */
export type Scene = SceneScript & { id: string; chapter: number; heading?: string };

export type Member = Persona & {
  /** The index of the chapter in which the character first appears. */
  firstChapter: number;
  /** The names by which others may call the character. */
  names: readonly string[];
};

/** A story prepared for telling. It always has scenes, even if the author hasn't written any. */
export type Plot = {
  title: string;
  /** The named characters except the player's. */
  cast: readonly Member[];
  scenes: readonly Scene[];
};

/** The progress of a story after a section. */
export type Tale = {
  /** The ids of the scenes that have already been told. */
  told: readonly string[];
  /**
   * True if the last section has advanced the plot or reacted to real distress. The next section
   * then only responds to the player, unless the player's move continues the plot.
   */
  hasMoved: boolean;
  /** The player's last move if it may be dangerous together with the next one, otherwise empty. */
  deed: string;
  /** What the cast and the narrator remember. */
  memory: Memory;
};
