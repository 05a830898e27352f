import { CreationStandingCropScreen } from '@/features/creation-image/crop/CreationStandingCropScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreationStandingCropScreen);
