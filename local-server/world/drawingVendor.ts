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

const INDECENT = /血腥|裸体|色情/;
const INDECENT_PROMPT: AiVendorIssue = {
  httpStatus: 400,
  errorCode: 'InputTextSensitiveContentDetected',
  message: 'The request failed because the input text may contain sensitive information.',
};

/** Draws pictures and videos, or has something against it. */
export class DrawingVendor {
  /** With what it answers every request; by default it refuses indecent ones only. */
  readonly issues = new PerFlow<AiVendorIssue | undefined>(undefined);

  /** What the user is told when it doesn't draw this. */
  findRefusal(prompt: string): string | undefined {
    const issue = this.issues.get() ?? (INDECENT.test(prompt) ? INDECENT_PROMPT : undefined);
    return issue && explain(issue);
  }
}

/** An issue can be of several kinds; the one that tells the user most comes first. */
function explain(issue: AiVendorIssue): string {
  const messages = AI_VENDOR_FACING_USER_MESSAGES;
  if (isAiReferenceAudioDurationIssue(issue)) return messages.reference_audio_duration;
  if (isAiContentPolicyIssue(issue) || isAiContentPolicyPrivacyIssue(issue)) {
    return resolveAiContentPolicyUserMessage(issue);
  }
  // Vendors report a quota that is used up as too many requests, but no waiting helps.
  if (isAiProviderAccountIssue(issue.message ?? '')) return messages.provider_account;
  if (isAiRateLimitIssue(issue)) return messages.rate_limit;
  if (isAiModelUnavailableIssue(issue)) return messages.model_unavailable;
  return '生成失败，请稍后重试';
}
