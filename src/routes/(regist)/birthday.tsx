import { ComingPage } from '@/shell/ComingPage';
import { makePage } from '@/shell/makePage';

export default makePage(ComingPage);
