import { WelcomeScreen } from '@/features/auth/welcome/WelcomeScreen';
import { makePage } from '@/shell/makePage';

export default makePage(WelcomeScreen);
