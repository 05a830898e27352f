import { RelationshipStepScreen } from '@/features/auth/registration/steps/RelationshipStepScreen';
import { makePage } from '@/shell/makePage';

export default makePage(RelationshipStepScreen);
