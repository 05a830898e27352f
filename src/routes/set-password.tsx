import { SetPasswordScreen } from '@/features/auth/password/SetPasswordScreen';
import { makePage } from '@/shell/makePage';

export default makePage(SetPasswordScreen);
