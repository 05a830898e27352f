import { AnnouncementsScreen } from '@/features/announcements/list/AnnouncementsScreen';
import { makePage } from '@/shell/makePage';

export default makePage(AnnouncementsScreen);
