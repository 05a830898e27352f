import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let holds = 0;

/** A finger that rests on the screen doesn't keep a phone awake. Gives the function that ends it. */
export function keepScreenOn(): () => void {
  holds += 1;
  const tag = `hold ${holds}`;
  // Where that is refused, the screen goes dark as ever.
  const begun = activateKeepAwakeAsync(tag).catch(console.debug);
  return () => {
    // Ended before it has begun, it would stay on.
    begun.then(() => deactivateKeepAwake(tag)).catch(console.debug);
  };
}
