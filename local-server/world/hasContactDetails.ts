/** Links count as contact details. */
const CONTACT_DETAILS = /https?:|www\.|微信|加群|QQ/i;

export function hasContactDetails(text: string): boolean {
  return CONTACT_DETAILS.test(text);
}
