import { UserCenterScreen } from '@/features/user-center/tab/UserCenterScreen';
import { makePage } from '@/shell/makePage';

export default makePage(UserCenterScreen);
