import { AgentCastSnapshotScreen } from '@/features/skit-creation/cast/AgentCastSnapshotScreen';
import { makePage } from '@/shell/makePage';

export default makePage(AgentCastSnapshotScreen);
