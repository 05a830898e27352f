import { ConfessListScreen } from '@/features/posts/mine/ConfessListScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ConfessListScreen, { unmountOnBlur: true });
