import { EnergyRecordsScreen } from '@/features/user-center/records/EnergyRecordsScreen';
import { makePage } from '@/shell/makePage';

export default makePage(EnergyRecordsScreen);
