import { CreateVoiceMaterialScreen } from '@/features/voice/picker/CreateVoiceMaterialScreen';
import { makePage } from '@/shell/makePage';

export default makePage(CreateVoiceMaterialScreen);
