import { CreationAvatarCropScreen } from '@/features/creation-image/crop/CreationAvatarCropScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreationAvatarCropScreen);
