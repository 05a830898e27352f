import { BirthPlaceStepScreen } from '@/features/auth/registration/steps/BirthPlaceStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(BirthPlaceStepScreen);
