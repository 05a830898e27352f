import { makePage } from '@/shell/makePage';
import { RootRedirect } from '@/shell/RootRedirect';

export default makePage(RootRedirect);
