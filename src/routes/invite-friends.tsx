import { InviteFriendsScreen } from '@/features/user-center/invites/InviteFriendsScreen';
import { makePage } from '@/shell/makePage';

export default makePage(InviteFriendsScreen);
