import { UserEarningsScreen } from '@/features/user-center/earnings/UserEarningsScreen';
import { makePage } from '@/shell/makePage';

export default makePage(UserEarningsScreen);
