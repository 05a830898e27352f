export const CHAT_AVATAR_SIZE = 36;
export const CHAT_ROW_PADDING_H = 12;
export const CHAT_AVATAR_BUBBLE_GAP = 8;
export const CHAT_BUBBLE_RADIUS = 4;
export const CHAT_BUBBLE_PADDING_H = 12;
export const CHAT_BUBBLE_PADDING_V = 8;
export const CHAT_BUBBLE_WRAP_MAX_RATIO = 0.8;
/** Chats show replies at once. Only stories type them out. */
export const CHAT_TYPEWRITER_ENABLED: boolean = false;
