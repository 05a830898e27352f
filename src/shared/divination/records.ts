import type { HexagramResult } from './hexagrams';
import type { InterpretProgress, QuestionCategory, YaoValue } from './vocabulary';

/** The server's own; the app hands it on as it came. */
export type DivinationId = string | number;

export type DivinationCreateResult = {
  divination_id: DivinationId;
  /** There when the question was asked before: its lines count again. */
  hexagram_reuse?: {
    source_divination_id: DivinationId;
    source_at: number | string;
    cluster_attempt: number;
    /** Bottom line first. */
    primary_yao_values: (YaoValue | null)[];
  };
};

export type HotQuestion = {
  question: string;
  question_category?: QuestionCategory | null;
  /** How many people have asked it. */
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

/** Of several parts, those with the tag "TextBold" stand out. */
export type TaskDescription =
  | string
  | (string | { tag: string; props: { children: string; style?: Record<string, unknown> } })[];

/** One step of the server's plan for an interpretation. */
export type InterpretTask = {
  description?: TaskDescription | null;
  /** Whether the description is to be asked for just before the step runs. */
  descriptionAsync?: boolean;
  action: unknown;
};
