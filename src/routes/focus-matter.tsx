import { FocusMatterScreen } from '@/features/divination/steps/FocusMatterScreen';
import { makePage } from '@/shell/makePage';

export default makePage(FocusMatterScreen);
