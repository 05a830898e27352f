export type BlockedType = 'confession' | 'comment' | 'user';

/** An entry of a user's block list, identified by its type and id together. */
export type BlockRecord = {
  /** A `BlockedType`, or a kind that this build doesn't know yet. */
  blocked_type: string;
  /** User ids may be numbers. */
  blocked_id: string | number;
  blocked_snapshot: string;
  created_at: number;
};
