/** The ground of what stands below a post: its likes and comments. */
export const BELOW_POST_BG = '#f5f5f5';
