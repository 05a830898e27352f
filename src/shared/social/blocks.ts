export type BlockedType = 'confession' | 'comment' | 'user';

/** One entry of a user's block list; its type and id together name it. */
export type BlockRecord = {
  /** A `BlockedType`, or a kind that this build doesn't know yet. */
  blocked_type: string;
  /** A user's can be a number. */
  blocked_id: string | number;
  blocked_snapshot: string;
  created_at: number;
};
