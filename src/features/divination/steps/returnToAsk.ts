import { router } from 'expo-router';
import { DIVINATION_ASK_ROUTE } from '../navigateToDivinationAsk';

/** The steps of a divination that is over are taken away with it: "back" opens none of them. */
export const returnToAsk = (): void => router.dismissTo(DIVINATION_ASK_ROUTE);
