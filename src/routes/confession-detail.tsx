import { ConfessionDetailScreen } from '@/features/posts/detail/ConfessionDetailScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ConfessionDetailScreen);
