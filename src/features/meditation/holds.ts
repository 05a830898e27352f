import { refreshEnergyFromServer } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { showFailure } from '@/platform/server/showFailure';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { apiMeditationsComplete } from './api';
import { meditationConfig } from './meditationConfig';
import { useMeditationStore } from './useMeditationStore';

/** Ends the hold and sends it when it is a full one. False when it was too short to count. */
export function endHold(): boolean {
  const { startTime, stopMeditation, reset } = useMeditationStore.getState();
  if (startTime === null) return true; // it has ended already, with the page
  const durationSeconds = stopMeditation();
  if (durationSeconds < meditationConfig.minDurationSeconds) {
    reset();
    return false;
  }
  useMeditationStore.setState({ unsentHold: { startTime, durationSeconds }, hasFailed: false });
  void sendHold();
  return true;
}

/** A hold that doesn't reach the server is kept, to be sent again. */
export async function sendHold(): Promise<void> {
  const { unsentHold, isSending } = useMeditationStore.getState();
  if (!unsentHold || isSending) return;
  const isStillHeld = () => useMeditationStore.getState().unsentHold === unsentHold;
  if (!useGlobalAuthStore.getState().isAuthenticated) {
    useMeditationStore.setState({ hasFailed: true }); // the session ran out in the middle of it
    return;
  }
  useMeditationStore.setState({ isSending: true });
  let answer: Awaited<ReturnType<typeof apiMeditationsComplete>>;
  try {
    const { startTime, durationSeconds } = unsentHold;
    answer = await apiMeditationsComplete(
      { bodyParams: { durationSeconds } },
      { wish: `hold since ${startTime}` }, // it may wait for long
    );
  } catch (error) {
    showFailure(error, 'Failed to complete meditation');
    if (isStillHeld()) useMeditationStore.setState({ isSending: false, hasFailed: true });
    return;
  }
  if (!isStillHeld()) return; // another person has signed in
  const energyGained = answer?.energy_gained ?? null;
  useMeditationStore.setState({
    unsentHold: null,
    isSending: false,
    hasFailed: false,
    energyGained,
  });
  if (energyGained !== null) useEnergyStore.getState().addEnergyTotal(energyGained);
}

/** For when the energy that came in has been shown. */
export function finishMeditation(): void {
  useMeditationStore.getState().reset();
  refreshEnergyFromServer().catch(console.debug); // the raised balance is right as it stands
}

/** Nobody meditates on a page that they have left. */
export function leaveMeditation(): void {
  endHold();
  if (useMeditationStore.getState().energyGained !== null) finishMeditation();
}
