import type { StoryScenes } from '../types';
import { CITY_SCENES } from './city';

export const SCENES: StoryScenes = { ...CITY_SCENES };
