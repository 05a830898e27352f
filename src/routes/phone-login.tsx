import { PhoneLoginScreen } from '@/features/auth/sign-in/PhoneLoginScreen';
import { makePage } from '@/shell/makePage';

export default makePage(PhoneLoginScreen);
