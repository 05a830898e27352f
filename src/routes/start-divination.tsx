import { StartDivinationScreen } from '@/features/divination/toss/StartDivinationScreen';
import { makePage } from '@/shell/makePage';

export default makePage(StartDivinationScreen);
