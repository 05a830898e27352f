import type { RecallReeditPayload } from '../types';

/** What recalled messages said, by message id. The server forgets it, so it lasts as long as the app runs. */
const payloads = new Map<string, RecallReeditPayload>();

export function keepRecallReeditPayload(messageId: string, payload: RecallReeditPayload): void {
  payloads.set(messageId, payload);
}

export function takeRecallReeditPayload(messageId: string): RecallReeditPayload | null {
  return payloads.get(messageId) ?? null;
}

export function hasRecallReeditPayload(messageId: string): boolean {
  return payloads.has(messageId);
}
