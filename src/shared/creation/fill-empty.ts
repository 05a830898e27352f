import {
  ChatMessageType,
  type ContentItem,
  type ContentItemRecords,
  ContentItemType,
} from '@/shared/chat/message-content';
import { isPlainObject, ownValue } from '@/shared/util/values';

/**
 * Fills null and missing fields with the values of `model`, because servers send null for empty
 * fields or omit them. A list in the model contains one element, the model for every row. A
 * function in the model returns the value of its field. Fields that the model doesn't name stay
 * unchanged.
 */
export function fillEmpty<Value>(value: Value, model: unknown): NonNullable<Value> {
  return fill(value, model) as NonNullable<Value>;
}

function fill(value: unknown, model: unknown): unknown {
  if (Array.isArray(model)) {
    const [rowModel] = model;
    // Null rows are dropped from lists of records. In lists of texts they become empty texts, so
    // that the other texts, such as image addresses, keep their positions.
    const isKept = (item: unknown) => !isPlainObject(rowModel) || isPlainObject(item);
    return (Array.isArray(value) ? value : []).filter(isKept).map((item) => fill(item, rowModel));
  }
  if (!isPlainObject(model)) return value ?? model;
  const record = isPlainObject(value) ? { ...value } : {};
  for (const [key, fieldModel] of Object.entries(model)) {
    const filled =
      typeof fieldModel === 'function'
        ? fieldModel(record[key], record)
        : fill(record[key], fieldModel);
    if (filled === undefined) delete record[key];
    else record[key] = filled;
  }
  return record;
}

/** Wraps the model of an optional field. If the field is null or missing, it is omitted. */
export const optional = (model: unknown) => (value: unknown) =>
  value == null ? undefined : fill(value, model);

/** Models for item values that aren't text. The server may send these items without a value. */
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
