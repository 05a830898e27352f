import type { SceneScript } from './types';

/** By the story's key; a list for each chapter. */
export const SCENES: Record<string, readonly (readonly SceneScript[])[]> = {};
