import { MeditationHistoryScreen } from '@/features/meditation/MeditationHistoryScreen';
import { makePage } from '@/shell/makePage';

export default makePage(MeditationHistoryScreen);
