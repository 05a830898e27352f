import { AskScreen } from '@/features/divination/ask/AskScreen';
import { makePage } from '@/shell/makePage';

export default makePage(AskScreen);
