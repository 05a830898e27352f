import {
  AI_CONTENT_POLICY_PRIVACY_USER_MESSAGE,
  AI_CONTENT_POLICY_USER_MESSAGE,
  type AiVendorIssue,
  isAiContentPolicyIssue,
  isAiContentPolicyPrivacyIssue,
  isAiModelUnavailableIssue,
  isAiProviderAccountIssue,
  isAiRateLimitIssue,
  isAiReferenceAudioDurationIssue,
  resolveAiContentPolicyUserMessage,
} from './vendor-issues';

const CLASSIFIERS = {
  policy: isAiContentPolicyIssue,
  privacy: isAiContentPolicyPrivacyIssue,
  rate: isAiRateLimitIssue,
  model: isAiModelUnavailableIssue,
  account: ({ message }: AiVendorIssue) => isAiProviderAccountIssue(message ?? ''),
  audio: isAiReferenceAudioDurationIssue,
};

test.each<[AiVendorIssue, (keyof typeof CLASSIFIERS)[]]>([
  [{}, []],
  [{ finishReason: 'stop', errorCode: ' ', message: null }, []],
  [{ finishReason: ' CONTENT_FILTER ' }, ['policy']],
  [{ errorCode: 'content_policy_violation.image' }, ['policy']],
  [{ errorCode: 'content_policy_violations' }, []],
  [{ errorCode: 'OutputVideoSensitiveContentDetectedLate' }, ['policy']],
  [{ errorCode: 'PrivacyInformation' }, ['privacy']],
  [{ message: 'The request may contain REAL person.' }, ['policy', 'privacy']],
  [{ message: '输入图片可能包含敏感信息' }, ['policy']],
  [{ httpStatus: 429, errorCode: 'Unknown' }, ['rate']],
  [{ errorCode: 'TooManyRequests' }, ['rate']],
  [{ errorCode: 'Too_Many_Request' }, ['rate']],
  [{ errorCode: 'Too--Many' }, []],
  [{ message: 'status 429: slow down' }, ['rate']],
  [{ message: 'job 4290 failed' }, []],
  [{ errorCode: 'ModelNotFoundInRegion' }, ['model']],
  [{ errorCode: 'Model.NotFound' }, ['model']],
  [{ message: 'Service Temporarily Unavailable' }, ['model']],
  [{ message: 'See Billing for details' }, ['account']],
  [{ message: 'Invalid audio duration: 2s' }, ['audio']],
])('classifies %j as %j', (issue, kinds) => {
  expect(
    Object.entries(CLASSIFIERS).flatMap(([kind, matches]) => (matches(issue) ? kind : [])),
  ).toEqual(kinds);
});

test('suggests another reference image when a real-person check blocked the content', () => {
  expect(resolveAiContentPolicyUserMessage({ message: 'may contain real person' })).toBe(
    AI_CONTENT_POLICY_PRIVACY_USER_MESSAGE,
  );
  expect(resolveAiContentPolicyUserMessage({ errorCode: 'ContentFilter' })).toBe(
    AI_CONTENT_POLICY_USER_MESSAGE,
  );
});
