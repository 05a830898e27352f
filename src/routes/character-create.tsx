import { CharacterCreateScreen } from '@/features/character-creation/screen/CharacterCreateScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CharacterCreateScreen);
