/** Translations by source text, exactly as the code writes it, and locale. */
export const LOCALE_MAP: Record<string, Record<string, string>> = {
  下一步: { 'en-US': 'Next' },
  跳过: { 'en-US': 'Skip' },
  完成: { 'en-US': 'Complete' },
  单身: { 'en-US': 'Single' },
  一言难尽: { 'en-US': 'Complicated' },
  男: { 'en-US': 'Male' },
  女: { 'en-US': 'Female' },
  卦象解读: { 'en-US': 'Hexagram Telling' },
  占卜结论: { 'en-US': 'Divination Conclusion' },
  行动建议: { 'en-US': 'Action Advice' },
  // Screens put these two together around the number of digits.
  验证码须为: { 'en-US': 'Verification code must be ' },
  位数字: { 'en-US': ' digits' },
  '请先阅读（{seconds}秒）': { 'en-US': 'Please read first ({seconds}s)' },
  时间倍率须在0点1到100之间: { 'en-US': 'Time scale must be between 0.1 and 100' },
  密码长度须在6到20个字符之间: { 'en-US': 'Password must be between 6 and 20 characters' },
};
