import { MomentsComposeScreen } from '@/features/mini-phone/moments/compose/MomentsComposeScreen';
import { makePage } from '@/shell/makePage';

export default makePage(MomentsComposeScreen, { unmountOnBlur: true });
