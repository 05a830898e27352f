import { CreationPortraitScreen } from '@/features/creation-image/ai/CreationPortraitScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreationPortraitScreen);
