import { env } from '@/platform/env/env';
import { message } from '@/ui/overlays/toast/message';
import { hasShownRandomWarning, markRandomWarningAsShown } from '../session/storedFlags';

const WARNING_MS = 10_000;
/** A hold of up to this length may be rejected at random, even if it is long enough. */
const RANDOM_WARNING_MAX_SECONDS = env.IS_DEBUG ? 5 : 17;
const RANDOM_WARNING_PROBABILITY = env.IS_DEBUG ? 0.1 : 0.5;

export type HoldRule = {
  minRequiredDuration: number;
  minRequiredMessage: string;
  randomWarningMessage: string;
  /** Identifies the screen, because each screen rejects at most one hold at random. */
  cacheKey: string;
};

/** Returns whether the hold completes the step, and shows a warning if it doesn't. */
export async function validateHoldDuration(heldSeconds: number, rule: HoldRule): Promise<boolean> {
  const refuse = (text: string) => {
    message.warning(text, { duration: WARNING_MS });
    return false;
  };
  if (heldSeconds < rule.minRequiredDuration) return refuse(rule.minRequiredMessage);
  if (heldSeconds > RANDOM_WARNING_MAX_SECONDS) return true;
  if (await hasShownRandomWarning(rule.cacheKey)) return true;
  if (Math.random() >= RANDOM_WARNING_PROBABILITY) return true;
  await markRandomWarningAsShown(rule.cacheKey);
  return refuse(rule.randomWarningMessage);
}
