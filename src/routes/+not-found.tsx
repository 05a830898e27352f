import { makePage } from '@/shell/makePage';
import { NotFoundScreen } from '@/shell/NotFoundScreen';

export default makePage(NotFoundScreen);
