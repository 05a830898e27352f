import { UserEarningsWithdrawScreen } from '@/features/user-center/earnings/UserEarningsWithdrawScreen';
import { makePage } from '@/shell/makePage';

export default makePage(UserEarningsWithdrawScreen);
