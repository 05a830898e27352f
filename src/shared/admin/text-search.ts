/** The database's full-text index holds pieces of this many characters and finds nothing shorter. */
export const MYSQL_NGRAM_FULLTEXT_MIN_TOKEN_LENGTH = 2;

export type HybridTextSearchMode = 'like' | 'fulltext';

/** Counts code points, as the index does: an emoji is one. */
export function getHybridTextSearchKeywordLength(keyword: string): number {
  return Array.from(keyword.trim()).length;
}

export function resolveHybridTextSearchMode(keyword: string): HybridTextSearchMode {
  const length = getHybridTextSearchKeywordLength(keyword);
  return length < MYSQL_NGRAM_FULLTEXT_MIN_TOKEN_LENGTH ? 'like' : 'fulltext';
}
