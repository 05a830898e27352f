import {
  AI_VENDOR_FACING_USER_MESSAGES,
  type AiVendorIssue,
  isAiContentPolicyIssue,
  isAiContentPolicyPrivacyIssue,
  isAiModelUnavailableIssue,
  isAiProviderAccountIssue,
  isAiRateLimitIssue,
  isAiReferenceAudioDurationIssue,
  resolveAiContentPolicyUserMessage,
} from '@/shared/ai/vendor-issues';
import { PerFlow } from './perFlow';

const INDECENT_WORDS = /血腥|裸体|色情/;
const INDECENT_PROMPT_ISSUE: AiVendorIssue = {
  httpStatus: 400,
  errorCode: 'InputTextSensitiveContentDetected',
  message: 'The request failed because the input text may contain sensitive information.',
};

/** Stands in for the AI vendor of images and videos, which may refuse a prompt. */
export class DrawingVendor {
  /**
   * If set, every prompt is refused with this error. Otherwise, only indecent prompts are refused.
   */
  readonly issues = new PerFlow<AiVendorIssue | undefined>(undefined);

  /** Returns the message for the user if the prompt is refused. */
  findRefusal(prompt: string): string | undefined {
    const issue =
      this.issues.get() ?? (INDECENT_WORDS.test(prompt) ? INDECENT_PROMPT_ISSUE : undefined);
    return issue && explain(issue);
  }
}

/** An issue can match several kinds, so the order of the checks matters. */
function explain(issue: AiVendorIssue): string {
  const messages = AI_VENDOR_FACING_USER_MESSAGES;
  if (isAiReferenceAudioDurationIssue(issue)) return messages.reference_audio_duration;
  if (isAiContentPolicyIssue(issue) || isAiContentPolicyPrivacyIssue(issue)) {
    return resolveAiContentPolicyUserMessage(issue);
  }
  // Checked before the rate limit, because vendors may report a used-up quota as too many requests.
  if (isAiProviderAccountIssue(issue.message ?? '')) return messages.provider_account;
  if (isAiRateLimitIssue(issue)) return messages.rate_limit;
  if (isAiModelUnavailableIssue(issue)) return messages.model_unavailable;
  return '生成失败，请稍后重试';
}
