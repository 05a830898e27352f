import { USER_CONSTS } from '@/shared/account/profile';
import { trimText, trimUniqueTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { toFiniteNumberOrNull, toStringArrayOrUndefined } from '@/shared/util/values';

/** Whether the participants of a session are humans, AI characters or one of each. */
export const AdminSessionPairType = {
  HumanAgent: 'human_agent',
  HumanHuman: 'human_human',
  AgentAgent: 'agent_agent',
} as const;
export type AdminSessionPairType = ValueOf<typeof AdminSessionPairType>;

/** Whether a session must include all of the listed participants or at least one of them. */
export type AdminSessionParticipantMatch = 'all' | 'any';

export type AdminSessionLastMessageRange = {
  last_message_at_start?: number;
  last_message_at_end?: number;
};

function readNumber(value: unknown): number | null {
  const text = trimText(value);
  return text === '' ? null : toFiniteNumberOrNull(text);
}

/**
 * Joins the selected participants into one query value, which `parseAdminSessionUserIdList` parses.
 */
export function normalizeParticipantUserIdsForQuery(value: unknown): string | undefined {
  return toStringArrayOrUndefined(Array.isArray(value) ? value : [value])?.join(',');
}

export function parseAdminSessionUserIdList(value: unknown): string[] {
  return trimUniqueTextList(trimText(value).split(','));
}

export function parseAdminSessionOptionalString(value: unknown): string | null {
  return trimText(value) || null;
}

export function parseAdminSessionOptionalTimestamp(value: unknown): number | null {
  const number = readNumber(value);
  return number !== null && number >= 0 ? Math.floor(number) : null;
}

export function parseAdminSessionBinaryFlag(value: unknown): 0 | 1 | null {
  const text = trimText(value);
  if (text === '0') return 0;
  return text === '1' ? 1 : null;
}

export function parseAdminSessionNonNegativeInt(value: unknown): number | null {
  const number = readNumber(value);
  return number !== null && Number.isInteger(number) && number >= 0 ? number : null;
}

export function parseAdminSessionPairType(value: unknown): AdminSessionPairType | null {
  const text = trimText(value);
  return Object.values(AdminSessionPairType).find((pairType) => pairType === text) ?? null;
}

export function parseAdminSessionParticipantMatch(value: unknown): AdminSessionParticipantMatch {
  return trimText(value) === 'all' ? 'all' : 'any';
}

export function parseAdminSessionLastMessageRange({
  start,
  end,
}: {
  start?: unknown;
  end?: unknown;
}): AdminSessionLastMessageRange {
  const from = parseAdminSessionOptionalTimestamp(start);
  const to = parseAdminSessionOptionalTimestamp(end);
  return {
    ...(from !== null && { last_message_at_start: from }),
    ...(to !== null && { last_message_at_end: to }),
  };
}

type ParticipantRow = {
  user_id: string;
  nickname?: string | null;
  is_agent?: number | boolean | null;
};

export function buildAdminSessionParticipantSelectOptions(
  users: readonly ParticipantRow[] | null | undefined,
): { label: string; value: string }[] {
  return (users ?? []).map(({ user_id, nickname, is_agent }) => {
    const name = trimText(nickname) || USER_CONSTS.UNNAMED_NICKNAME;
    return { label: `${name}${is_agent ? ' · AI' : ''}（${user_id}）`, value: user_id };
  });
}
