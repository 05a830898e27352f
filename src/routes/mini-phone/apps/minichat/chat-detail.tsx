import { ChatDetailScreen } from '@/features/mini-phone/chat-detail/ChatDetailScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ChatDetailScreen);
