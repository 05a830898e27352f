import { MyBlockListScreen } from '@/features/posts/blocks/MyBlockListScreen';
import { makePage } from '@/shell/makePage';

export default makePage(MyBlockListScreen);
