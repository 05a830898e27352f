/** Links count as contact details, but not sentences such as "他没回微信". */
const CONTACT_DETAILS =
  /https?:|www\.|加群|加[一下个你我的]*(微信|QQ)|(微信|QQ)[\p{L}：: ]{0,4}\w{6}/iu;

export function hasContactDetails(text: string): boolean {
  return CONTACT_DETAILS.test(text);
}
