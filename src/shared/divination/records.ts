import type { YaoValue } from './vocabulary';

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
