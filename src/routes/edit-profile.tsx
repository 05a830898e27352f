import { EditProfileScreen } from '@/features/auth/account/profile/EditProfileScreen';
import { makePage } from '@/shell/makePage';

export default makePage(EditProfileScreen, { enablePullRefresh: true });
