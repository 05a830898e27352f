import { UserTaskSubmitScreen } from '@/features/user-center/tasks/UserTaskSubmitScreen';
import { makePage } from '@/shell/makePage';

export default makePage(UserTaskSubmitScreen);
