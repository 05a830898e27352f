import { EnterMindScreen } from '@/features/divination/steps/EnterMindScreen';
import { makePage } from '@/shell/makePage';

export default makePage(EnterMindScreen);
