import { ConfessionForumStackScreen } from '@/features/mini-phone/moments/feed/ConfessionForumScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ConfessionForumStackScreen);
