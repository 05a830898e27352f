import { router } from 'expo-router';
import { DIVINATION_ASK_ROUTE } from '../navigateToDivinationAsk';

/** Returns to the question page and closes the steps, so that "back" doesn't reopen them. */
export const returnToAsk = (): void => router.dismissTo(DIVINATION_ASK_ROUTE);
