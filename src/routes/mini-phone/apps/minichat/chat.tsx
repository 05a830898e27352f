import { ChatScreen } from '@/features/chat/screen/ChatScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ChatScreen);
