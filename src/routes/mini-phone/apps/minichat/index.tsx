import { MinichatHome } from '@/features/mini-phone/minichat/MinichatHome';
import { makePage } from '@/shell/makePage';

export default makePage(MinichatHome);
