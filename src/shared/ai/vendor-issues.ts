import { trimText } from '@/shared/util/text';

/** The known details of a failed request to an AI vendor. */
export type AiVendorIssue = {
  /** The vendor's reason for ending the generation. */
  finishReason?: string | null;
  errorCode?: string | null;
  message?: string | null;
  httpStatus?: number | null;
};

export const AI_CONTENT_POLICY_USER_MESSAGE = [
  '生成被拦截了：内容可能涉及真人人脸、知名形象或敏感信息等限制。可依次尝试：',
  '1. 点失败的那张图/视频→「修改提示词」→点参考图→「使用角色头像」（脸越大、越清楚越好过）',
  '2. 修改提示词（去掉违禁词、敏感词），或更换参考图，或换一个模型',
  '3、多次重试（有概率通过）',
].join('\n\n');
export const AI_CONTENT_POLICY_PRIVACY_USER_MESSAGE =
  '参考图被厂商的真人检测挡住了，请换一张参考图后重试';
export const AI_RATE_LIMIT_USER_MESSAGE = '当前请求人数过多，请1分钟后再试';
export const AI_MODEL_UNAVAILABLE_USER_MESSAGE = '该模型暂不支持，请更换后重试';
export const AI_PROVIDER_ACCOUNT_USER_MESSAGE =
  '啊呀，智能服务暂时不可用了，工作人员紧急处理中，请耐心再耐心～～';
export const AI_REFERENCE_AUDIO_DURATION_USER_MESSAGE =
  '当前角色声音的样例时长不符合模型要求，您可在「模型设置」关闭「启用角色声音」后重试。';

export const AI_VENDOR_FACING_USER_MESSAGES = {
  content_policy: AI_CONTENT_POLICY_USER_MESSAGE,
  content_policy_privacy: AI_CONTENT_POLICY_PRIVACY_USER_MESSAGE,
  rate_limit: AI_RATE_LIMIT_USER_MESSAGE,
  model_unavailable: AI_MODEL_UNAVAILABLE_USER_MESSAGE,
  provider_account: AI_PROVIDER_ACCOUNT_USER_MESSAGE,
  reference_audio_duration: AI_REFERENCE_AUDIO_DURATION_USER_MESSAGE,
} as const;

// All codes and phrases are compared in lower case.

/**
 * Error codes for blocked content. A code may end with a detail, such as
 * "content_policy_violation.image".
 */
const CONTENT_POLICY_CODES = [
  'inputtextsensitivecontentdetected',
  'inputimagesensitivecontentdetected',
  'outputimagesensitivecontentdetected',
  'outputvideosensitivecontentdetected',
  'contentriskblocked',
  'datainspectionfailed',
  'contentfilter',
  'contentfiltered',
  'content_policy_violation',
  'content_filter',
];
const CONTENT_POLICY_CODE_PARTS = [
  'sensitivecontent',
  'contentrisk',
  'contentfilter',
  'datainspection',
];
const CONTENT_POLICY_PHRASES = [
  'sensitive information',
  'may contain sensitive',
  'sensitive content',
  'sensitivecontentdetected',
  'contentriskblocked',
  'content moderation',
  'content filter',
  'content_filter',
  'content policy',
  'content_policy_violation',
  'safety system',
  'flagged as',
  'inappropriate content',
  'inappropriate_content',
  'violates our policies',
  'responsible ai policy',
  'data inspection failed',
  'datainspectionfailed',
  'blocked by the content',
  'moderation_blocked',
  'risk control',
  'riskcontrol',
  'copyright',
  'copyright restrictions',
  'related to copyright',
  'real person',
  'may contain real person',
  '输入文本可能包含敏感',
  '输入图像可能包含敏感',
  '输入图片可能包含敏感',
  '生成的视频可能包含敏感',
  '生成的图片可能包含敏感',
  '内容安全',
  '敏感信息',
  '违规内容',
  '不合规',
  '版权限制',
  '涉及版权',
];

const PRIVACY_CODE_PARTS = ['privacyinformation', 'privacy_information'];
const PRIVACY_PHRASES = [
  'real person',
  'may contain real person',
  'privacyinformation',
  'privacy information',
  '疑似真人',
  '包含真人',
  '真人肖像',
];

const RATE_LIMIT_CODE_PATTERN = /ratelimit|rate_limit|tpm|rpm|throttl|too.?many.?request/;
const RATE_LIMIT_PHRASES = [
  'too many requests',
  'rate limit',
  'rate_limit',
  'ratelimit',
  'tokens per minute',
  'requests per minute',
  'tpm',
  'rpm',
  'throttl',
];

const MODEL_UNAVAILABLE_CODE_PATTERN =
  /model.?not.?found|invalid.?endpoint|model.?not.?open|invalid.?model|endpoint.?closed/;
const MODEL_UNAVAILABLE_PHRASES = [
  'model or endpoint',
  'does not exist or you do not have access',
  'model_not_found',
  'model not found',
  'model not exist',
  'invalid endpoint or model',
  'invalidendpointormodel',
  'modelnotopen',
  'unknown model',
  'no such model',
  'model is not accessible',
  'you do not have access to the model',
  'currently closed',
  'temporarily unavailable',
  'endpoint is closed',
  'invalidendpoint',
  'model is not available',
  'the model is unavailable',
  '模型不存在',
  '模型未开通',
  '无权访问该模型',
  '没有访问该模型的权限',
];

const PROVIDER_ACCOUNT_PHRASES = [
  'overdue balance',
  'insufficient balance',
  'insufficient quota',
  'quota exceeded',
  'balance insufficient',
  'account has been suspended',
  'account is suspended',
  'payment required',
  'billing',
  'arrearage',
  '欠费',
  '余额不足',
  '账户欠费',
  '费用不足',
  '账户异常',
  'insufficient funds',
  'exceeded your current quota',
  'resource_exhausted',
];

const REFERENCE_AUDIO_DURATION_PHRASES = [
  'audio duration',
  'reference audio duration',
  '参考音频时长',
];

const normalize = (text: string | null | undefined) => trimText(text).toLowerCase();

function hasAny(text: string | null | undefined, phrases: readonly string[]): boolean {
  const normalized = normalize(text);
  return phrases.some((phrase) => normalized.includes(phrase));
}

/** Whether the vendor blocked the content. */
export function isAiContentPolicyIssue({
  finishReason,
  errorCode,
  message,
}: Pick<AiVendorIssue, 'finishReason' | 'errorCode' | 'message'>): boolean {
  const code = normalize(errorCode);
  return (
    normalize(finishReason) === 'content_filter' ||
    CONTENT_POLICY_CODES.some((known) => code === known || code.startsWith(`${known}.`)) ||
    hasAny(code, CONTENT_POLICY_CODE_PARTS) ||
    hasAny(message, CONTENT_POLICY_PHRASES)
  );
}

/** Whether a check for real people or private data blocked the content. */
export function isAiContentPolicyPrivacyIssue({
  errorCode,
  message,
}: Pick<AiVendorIssue, 'errorCode' | 'message'>): boolean {
  return hasAny(errorCode, PRIVACY_CODE_PARTS) || hasAny(message, PRIVACY_PHRASES);
}

/** Call this only for content policy issues. */
export function resolveAiContentPolicyUserMessage(
  issue: Pick<AiVendorIssue, 'errorCode' | 'message'>,
): string {
  return isAiContentPolicyPrivacyIssue(issue)
    ? AI_CONTENT_POLICY_PRIVACY_USER_MESSAGE
    : AI_CONTENT_POLICY_USER_MESSAGE;
}

export function isAiRateLimitIssue({
  httpStatus,
  errorCode,
  message,
}: Pick<AiVendorIssue, 'httpStatus' | 'errorCode' | 'message'>): boolean {
  return (
    httpStatus === 429 ||
    RATE_LIMIT_CODE_PATTERN.test(normalize(errorCode)) ||
    /\b429\b/.test(normalize(message)) ||
    hasAny(message, RATE_LIMIT_PHRASES)
  );
}

export function isAiModelUnavailableIssue({
  errorCode,
  message,
}: Pick<AiVendorIssue, 'errorCode' | 'message'>): boolean {
  return (
    MODEL_UNAVAILABLE_CODE_PATTERN.test(normalize(errorCode)) ||
    hasAny(message, MODEL_UNAVAILABLE_PHRASES)
  );
}

/** Whether the failure comes from our account with the vendor, for example from an unpaid bill. */
export function isAiProviderAccountIssue(message: string): boolean {
  return hasAny(message, PROVIDER_ACCOUNT_PHRASES);
}

export function isAiReferenceAudioDurationIssue({
  message,
}: Pick<AiVendorIssue, 'message'>): boolean {
  return hasAny(message, REFERENCE_AUDIO_DURATION_PHRASES);
}
