import { CreationAssetLibraryScreen } from '@/features/creation-image/library/CreationAssetLibraryScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreationAssetLibraryScreen);
