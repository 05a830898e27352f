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

type Chapter = { title: string; scenes: readonly SceneScript[] };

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
  chapters: readonly Chapter[];
  /** True if the author has written no chapters. The story then consists of everyday scenes. */
  isEveryday: boolean;
};

/** The progress of a story after a section. */
export type Tale = {
  chapter: number;
  isEveryday?: boolean;
  /** The texts of this chapter's scenes that have already been told. */
  told: readonly string[];
  /**
   * True if the last section has advanced the plot or reacted to real distress. The next section of
   * standard length then only responds to the player, unless the player's move continues the plot.
   */
  hasMoved: boolean;
  /** The player's last line or direction, which may be dangerous together with the next one. */
  deed?: string;
  /** The memory of each speaker by name. The narrator has an empty name and remembers all lines. */
  memories: Readonly<Record<string, Memory>>;
};
