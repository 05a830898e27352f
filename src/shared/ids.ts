import { nanoid } from 'nanoid';

export type ChatMessageIdOrigin = 'backend' | 'front';

export function generateShortId(size = 8): string {
  return nanoid(size);
}

export function generateId(prefix: string, size = 16): string {
  return `${prefix}_${nanoid(size)}`;
}

export function generateChatMessageId(origin: ChatMessageIdOrigin): string {
  return `${origin}:${nanoid(21)}`;
}

export function generateTransactionId(size = 20): string {
  return generateId('TXN', size);
}

export function generateUserId(size = 12): string {
  return generateId('USER', size);
}
