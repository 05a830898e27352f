import { AccountSettingScreen } from '@/features/auth/account/settings/AccountSettingScreen';
import { makePage } from '@/shell/makePage';

export default makePage(AccountSettingScreen, { enablePullRefresh: true });
