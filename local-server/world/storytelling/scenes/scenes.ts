import type { StoryScenes } from '../types';
import { CITY_SCENES } from './city';
import { FRONTIER_SCENES } from './frontiers';
import { OLD_TIMES_SCENES } from './old-times';
import { OTHERWORLD_SCENES } from './otherworld';

export const SCENES: StoryScenes = {
  ...CITY_SCENES,
  ...OLD_TIMES_SCENES,
  ...OTHERWORLD_SCENES,
  ...FRONTIER_SCENES,
};
