import { WorkOverviewScreen } from '@/features/discovery/work-overview/WorkOverviewScreen';
import { makePage } from '@/shell/makePage';

export default makePage(WorkOverviewScreen);
