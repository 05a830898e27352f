import { SkitCreateStep3Screen } from '@/features/skit-creation/step3/SkitCreateStep3Screen';
import { makePage } from '@/shell/makePage';

export default makePage(SkitCreateStep3Screen);
