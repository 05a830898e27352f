import { CommentListScreen } from '@/features/posts/mine/CommentListScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CommentListScreen, { unmountOnBlur: true });
