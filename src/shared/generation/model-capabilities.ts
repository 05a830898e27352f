import { z } from 'zod';
import { chineseErrors } from '@/shared/util/chineseErrors';
import { LlmImageReferencePolicy, LlmImageResolution, LlmVideoResolution } from './media-params';

// These rules import zod, so they are separate from media-params.ts, which the app loads at every
// start.

function secondsRangeSchema(seconds: z.ZodNumber, reversedMessage: string) {
  return z
    .object({ min: seconds, max: seconds })
    .refine(({ min, max }) => min <= max, reversedMessage);
}

export const llmModelCapabilitiesSchema = z.strictObject({
  text: z
    .strictObject({
      supports_json_object_response: z.boolean().optional(),
      enable_thinking: z.boolean().optional(),
    })
    .optional(),
  image: z
    .strictObject({
      resolutions: z.array(z.enum(LlmImageResolution)).min(1).optional(),
      reference_policy: z.enum(LlmImageReferencePolicy).optional(),
    })
    .optional(),
  video: z
    .strictObject({
      resolutions: z.array(z.enum(LlmVideoResolution)).min(1).optional(),
      duration_seconds: secondsRangeSchema(
        z.number().int().positive(),
        '时长 min 须 ≤ max',
      ).optional(),
      supports_reference_audio: z.boolean().optional(),
      reference_audio_duration_seconds: secondsRangeSchema(
        z.number().positive(),
        '参考音频时长 min 须 ≤ max',
      ).optional(),
    })
    .optional(),
  speech: z
    .strictObject({
      supports_voice_clone: z.boolean().optional(),
      enrollment_model_name: z.string().trim().min(1).optional(),
      max_quantity: z.number().int().positive().optional(),
    })
    .optional(),
});

export type LlmModelCapabilities = z.infer<typeof llmModelCapabilitiesSchema>;

function describeProblem(issue: z.core.$ZodIssue | undefined): string {
  if (!issue) return '结构不合法';
  // The messages of the range rules already name the field. Other messages get the field's path, if
  // there is one.
  if (issue.code === 'custom' || issue.path.length === 0) return issue.message;
  return `${issue.path.join('.')} ${issue.message}`;
}

function pruneEmptyCapabilityCategories(
  capabilities: LlmModelCapabilities,
): LlmModelCapabilities | null {
  const filled = Object.entries(capabilities).filter(
    ([, category]) => category && Object.values(category).some((field) => field !== undefined),
  );
  return filled.length > 0 ? Object.fromEntries(filled) : null;
}

export function parseLlmModelCapabilities(value: unknown): LlmModelCapabilities | null {
  if (value === null || value === undefined) return null;
  const parsed = llmModelCapabilitiesSchema.safeParse(value, { error: chineseErrors });
  if (!parsed.success) {
    throw new Error(`capabilities 不合法：${describeProblem(parsed.error.issues[0])}`);
  }
  return pruneEmptyCapabilityCategories(parsed.data);
}

export function parseLlmModelCapabilitiesJson(text: string): LlmModelCapabilities | null {
  const json = text.trim(); // JSON.parse rejects some blanks, such as a no-break space
  if (json === '') return null;
  let value: unknown;
  try {
    value = JSON.parse(json);
  } catch {
    throw new Error('capabilities 须为合法 JSON');
  }
  return parseLlmModelCapabilities(value);
}
