import { NotificationScreen } from '@/features/notifications/list/NotificationScreen';
import { makePage } from '@/shell/makePage';

export default makePage(NotificationScreen, { unmountOnBlur: true });
