import { CreationAutoGenerateScreen } from '@/features/creation/one-tap/CreationAutoGenerateScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreationAutoGenerateScreen);
