import { LoginScreen } from '@/features/auth/sign-in/LoginScreen';
import { makePage } from '@/shell/makePage';

export default makePage(LoginScreen);
