import type { StoryScenes } from '../types';
import { CITY_SCENES } from './city';
import { OLD_TIMES_SCENES } from './old-times';

export const SCENES: StoryScenes = { ...CITY_SCENES, ...OLD_TIMES_SCENES };
