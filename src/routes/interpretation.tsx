import { InterpretationScreen } from '@/features/divination/interpretation/InterpretationScreen';
import { makePage } from '@/shell/makePage';

export default makePage(InterpretationScreen, { unmountOnBlur: true });
