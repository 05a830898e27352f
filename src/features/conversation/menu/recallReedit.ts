import type { RecallReeditPayload } from '../types';

/**
 * Texts of recalled messages by message id. The server discards them, so they are lost when the app
 * closes.
 */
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
