import { DivinationHistoryScreen } from '@/features/divination/history/DivinationHistoryScreen';
import { makePage } from '@/shell/makePage';

export default makePage(DivinationHistoryScreen, { unmountOnBlur: true });
