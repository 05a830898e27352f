import { MessagesScreen } from '@/features/mini-phone/session-list/MessagesScreen';
import { makePage } from '@/shell/makePage';

export default makePage(MessagesScreen);
