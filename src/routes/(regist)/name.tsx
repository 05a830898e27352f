import { NameStepScreen } from '@/features/auth/registration/steps/NameStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(NameStepScreen);
