/** Totals over all works of a user. */
export type CreationStats = {
  popularity: number;
  /** Likes that the user's works received. */
  likes: number;
  public_work_count: number;
};
