import { UserProfileScreen } from '@/features/discovery/profile/UserProfileScreen';
import { makePage } from '@/shell/makePage';

export default makePage(UserProfileScreen);
