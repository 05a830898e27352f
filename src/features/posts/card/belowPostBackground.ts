/** The background of the likes and comments below a post. */
export const BELOW_POST_BG = '#f5f5f5';
