import { BirthTimeStepScreen } from '@/features/auth/registration/steps/BirthTimeStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(BirthTimeStepScreen);
