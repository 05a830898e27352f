import { ForgotPasswordScreen } from '@/features/auth/password/ForgotPasswordScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ForgotPasswordScreen);
