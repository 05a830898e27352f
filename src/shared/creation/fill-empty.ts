import {
  ChatMessageType,
  type ContentItem,
  type ContentItemRecords,
  ContentItemType,
} from '@/shared/chat/message-content';
import { isPlainObject, ownValue } from '@/shared/util/values';

/**
 * Servers send null for what is empty, or leave it out: that is taken from the model. A list there
 * shows one row, a function reads a field by itself. What the model doesn't name stays as it is.
 */
export function fillEmpty<Value>(value: Value, model: unknown): NonNullable<Value> {
  return fill(value, model) as NonNullable<Value>;
}

function fill(value: unknown, model: unknown): unknown {
  if (Array.isArray(model)) {
    const [row] = model;
    // Texts keep their places, which pictures are known by.
    const isRow = (one: unknown) => !isPlainObject(row) || isPlainObject(one);
    return (Array.isArray(value) ? value : []).filter(isRow).map((one) => fill(one, row));
  }
  if (!isPlainObject(model)) return value ?? model;
  const record = isPlainObject(value) ? { ...value } : {};
  for (const [key, part] of Object.entries(model)) {
    const read = typeof part === 'function' ? part(record[key], record) : fill(record[key], part);
    if (read === undefined) delete record[key];
    else record[key] = read;
  }
  return record;
}

/** For a field that may be absent, and then stays so. */
export const optional = (model: unknown) => (value: unknown) =>
  value == null ? undefined : fill(value, model);

/** Of the lines that hold no text; they may also come without a value. */
const VALUE_MODELS: Record<keyof ContentItemRecords, object> = {
  [ContentItemType.Transfer]: { amount: 0 },
  [ContentItemType.Location]: { place: '', address: '' },
};

function readValue(value: unknown, { type }: ContentItem): unknown {
  const model = ownValue(VALUE_MODELS, type);
  return model ? optional(model)(value) : (value ?? '');
}

export const PROLOGUE_MODEL = {
  type: ChatMessageType.UserOrAgentMessage,
  contents: [{ value: readValue }],
  direction_choices: optional(['']),
  dialogue_choices: optional(['']),
};
