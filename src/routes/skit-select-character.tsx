import { SkitSelectCharacterScreen } from '@/features/skit-creation/cast-picker/SkitSelectCharacterScreen';
import { makePage } from '@/shell/makePage';

export default makePage(SkitSelectCharacterScreen);
