import { InterestsStepScreen } from '@/features/auth/registration/steps/InterestsStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(InterestsStepScreen);
