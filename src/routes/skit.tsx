import { SkitScreen } from '@/features/skit/page/SkitScreen';
import { makePage } from '@/shell/makePage';

export default makePage(SkitScreen);
