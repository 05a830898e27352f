import { CreationAutoGenerateEntry } from './types';

type RouteParam = string | string[] | undefined;

export function firstParam(value: RouteParam): string | undefined {
  return Array.isArray(value) ? value[0] : value;
}

export function parseCreationAutoGenerateEntry(value: RouteParam): CreationAutoGenerateEntry {
  return firstParam(value) === CreationAutoGenerateEntry.Import
    ? CreationAutoGenerateEntry.Import
    : CreationAutoGenerateEntry.Generate;
}
