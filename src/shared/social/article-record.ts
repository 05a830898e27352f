/** One page that the server holds, as GET "/articles/getById" answers it. */
export type ArticleRecord = {
  title?: string;
  /** What stands in the body of an HTML page. */
  htmlContent?: string;
};
