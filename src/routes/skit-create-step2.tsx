import { SkitCreateStep2Screen } from '@/features/skit-creation/step2/SkitCreateStep2Screen';
import { makePage } from '@/shell/makePage';

export default makePage(SkitCreateStep2Screen);
