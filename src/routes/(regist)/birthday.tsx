import { BirthdayStepScreen } from '@/features/auth/registration/steps/BirthdayStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(BirthdayStepScreen);
