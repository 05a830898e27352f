import { NewAccountStepScreen } from '@/features/auth/registration/steps/NewAccountStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(NewAccountStepScreen);
