import type { HexagramResult } from './hexagrams';
import type { InterpretProgress, QuestionCategory, YaoValue } from './vocabulary';

/** Compare ids as strings, because page addresses turn numbers into strings. */
export type DivinationId = string | number;

export type DivinationCreateResult = {
  divination_id: DivinationId;
  /** Present if the divination reuses the lines of an earlier one with the same question. */
  hexagram_reuse?: {
    source_divination_id: DivinationId;
    source_at: number | string;
    cluster_attempt: number;
    /** The six lines, from bottom to top. Missing if the earlier divination has none. */
    primary_yao_values?: (YaoValue | null)[] | null;
  };
};

export type HotQuestion = {
  question: string;
  question_category?: QuestionCategory | null;
  /** How often the question has been asked. */
  count: number;
};

/** Texts in Markdown, any of which may be empty. */
export type InterpretResult = { interpretation: string; conclusion: string; advice: string };

export type DivinationRecord = {
  divination_id: DivinationId;
  question: string;
  question_category?: QuestionCategory | null;
  created_at: number;
  interpret_progress?: InterpretProgress | null;
  /** Absent until the six lines have been saved. */
  hexagram_result?: HexagramResult | null;
  interpret_result?: InterpretResult | null;
};

/** Parts with the tag "TextBold" appear in bold. Parts with other tags are ignored. */
export type TaskDescription =
  | string
  | (string | { tag: string; props: { children: string; style?: Record<string, unknown> } })[];

/** One step of the server's plan for an interpretation. */
export type InterpretTask = {
  description?: TaskDescription | null;
  /** Whether the app requests the description just before the step runs. */
  descriptionAsync?: boolean;
  action: unknown;
};
