import { ConfessScreen } from '@/features/posts/compose/ConfessScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ConfessScreen, { unmountOnBlur: true, enablePullRefresh: true });
