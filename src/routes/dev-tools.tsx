import { DevToolsScreen } from '@/features/dev-tools/screen/DevToolsScreen';
import { makePage } from '@/shell/makePage';

export default makePage(DevToolsScreen);
