import { GenderStepScreen } from '@/features/auth/registration/steps/GenderStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(GenderStepScreen);
