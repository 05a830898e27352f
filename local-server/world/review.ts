/** Signs of links or contact details. */
const NEEDS_REVIEW = /https?:|www\.|微信|加群|QQ/i;

export function needsReview(text: string): boolean {
  return NEEDS_REVIEW.test(text);
}
