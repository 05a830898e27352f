import { refreshEnergyFromServer } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { showFailure } from '@/platform/server/showFailure';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { apiMeditationsComplete } from './api';
import { meditationConfig } from './meditationConfig';
import { useMeditationStore } from './useMeditationStore';

/** Ends the hold and sends it if it is long enough. Returns false if it was too short. */
export function endHold(): boolean {
  const { startTime, stopMeditation, reset } = useMeditationStore.getState();
  if (startTime === null) return true; // already ended, for example when the user left the page
  const durationSeconds = stopMeditation();
  if (durationSeconds < meditationConfig.minDurationSeconds) {
    reset();
    return false;
  }
  useMeditationStore.setState({ unsentHold: { startTime, durationSeconds }, hasFailed: false });
  void sendHold();
  return true;
}

/** Sends the last hold that was long enough. If that fails, the hold is kept for a retry. */
export async function sendHold(): Promise<void> {
  const { unsentHold, isSending } = useMeditationStore.getState();
  if (!unsentHold || isSending) return;
  const isStillUnsent = () => useMeditationStore.getState().unsentHold === unsentHold;
  if (!useGlobalAuthStore.getState().isAuthenticated) {
    useMeditationStore.setState({ hasFailed: true }); // the user was signed out during the hold
    return;
  }
  useMeditationStore.setState({ isSending: true });
  let response: Awaited<ReturnType<typeof apiMeditationsComplete>>;
  try {
    const { startTime, durationSeconds } = unsentHold;
    response = await apiMeditationsComplete(
      { bodyParams: { durationSeconds } },
      { operationKey: `hold since ${startTime}` }, // identifies the hold in later retries
    );
  } catch (error) {
    showFailure(error, 'Failed to complete meditation');
    if (isStillUnsent()) useMeditationStore.setState({ isSending: false, hasFailed: true });
    return;
  }
  if (!isStillUnsent()) return; // another user has signed in
  const energyGained = response?.energy_gained ?? null;
  useMeditationStore.setState({
    unsentHold: null,
    isSending: false,
    hasFailed: false,
    energyGained,
  });
  if (energyGained !== null) useEnergyStore.getState().addEnergyTotal(energyGained);
}

/** Clears the result of the meditation and refreshes the energy balance. */
export function clearMeditationResult(): void {
  useMeditationStore.getState().reset();
  refreshEnergyFromServer().catch(console.debug); // the local balance is correct even if this fails
}

/** Ends the hold or the energy animation when the user leaves the page or the app. */
export function leaveMeditation(): void {
  endHold();
  if (useMeditationStore.getState().energyGained !== null) clearMeditationResult();
}
