import { MeditationScreen } from '@/features/meditation/MeditationScreen';
import { makePage } from '@/shell/makePage';

export default makePage(MeditationScreen);
