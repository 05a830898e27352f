import { MiniPhoneHomePage } from '@/features/mini-phone/home/MiniPhoneHomePage';
import { makePage } from '@/shell/makePage';

export default makePage(MiniPhoneHomePage);
