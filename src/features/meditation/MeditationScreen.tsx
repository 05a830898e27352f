import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';
import { type LayoutRectangle, StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { onForegroundChange } from '@/platform/device/foreground';
import { lightImpact } from '@/platform/device/haptics';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { AnalyticsEventName, TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { BreathingCircleButton } from '@/ui/display/BreathingCircleButton';
import { useIsLate } from '@/ui/hooks/useIsLate';
import { message } from '@/ui/overlays/toast/message';
import { vs } from '@/ui/theme/visualScale';
import { EnergyInjectionAnimation } from './EnergyInjectionAnimation';
import { EnergyStoneIcon } from './EnergyStoneIcon';
import { clearMeditationResult, endHold, leaveMeditation } from './holds';
import { MeditationClock } from './MeditationClock';
import { MeditationGuide } from './MeditationGuide';
import { meditationConfig } from './meditationConfig';
import { UnsentHold } from './UnsentHold';
import { useMeditationStore } from './useMeditationStore';

const { minDurationSeconds, audios } = meditationConfig;
const BUTTON_SIZE = vs(180);

export function MeditationScreen() {
  const report = useTrackReport();
  const isMeditating = useMeditationStore((state) => state.isMeditating);
  const isSending = useMeditationStore((state) => state.isSending);
  const isLate = useIsLate(isSending);
  const hasFailed = useMeditationStore((state) => state.hasFailed);
  const energyGained = useMeditationStore((state) => state.energyGained);
  const [stoneArea, setStoneArea] = useState<LayoutRectangle>();
  const [buttonArea, setButtonArea] = useState<LayoutRectangle>();
  const [leaveCount, setLeaveCount] = useState(0);

  const leave = useCallback(() => {
    leaveMeditation();
    setLeaveCount((count) => count + 1);
  }, []);
  useFocusEffect(useCallback(() => leave, []));
  useEffect(() => onForegroundChange((isForeground) => isForeground || leave()), []);

  const startHold = () => {
    if (!LoginGate.ensure({ entry: LoginGateEntry.Action })) return false;
    lightImpact();
    useMeditationStore.getState().startMeditation();
    report({ event: AnalyticsEventName.MeditationStart });
    return true;
  };
  const release = () => {
    lightImpact();
    if (endHold()) return;
    const minutes = Math.floor(minDurationSeconds / 60);
    message.warning(
      `Meditation duration must be at least ${minutes} minutes (${minDurationSeconds} seconds)`,
    );
  };

  return (
    <TrackReport name="冥想页" event={TrackEventType.Expose}>
      <ScrollViewExt contentContainerStyle={styles.column}>
        <MeditationGuide />
        <MeditationClock />
        <View style={styles.stone} onLayout={({ nativeEvent }) => setStoneArea(nativeEvent.layout)}>
          <EnergyStoneIcon isActive={isMeditating} />
        </View>
        <View
          style={styles.button}
          onLayout={({ nativeEvent }) => setButtonArea(nativeEvent.layout)}
        >
          {hasFailed ? (
            <UnsentHold />
          ) : (
            <BreathingCircleButton
              // Remounts the button when the user leaves, so that a finger still on it has no
              // effect.
              key={leaveCount}
              size={BUTTON_SIZE}
              bgmSource={audios.bgm.meditation}
              disabled={isSending || energyGained !== null}
              onPressIn={startHold}
              onPressOut={release}
            >
              {isLate ? (
                <ActivityIndicatorExt color="#FFFFFF" />
              ) : (
                <Text style={styles.label}>
                  {isMeditating ? 'Meditating...' : 'Hold\n&\nMeditate'}
                </Text>
              )}
            </BreathingCircleButton>
          )}
        </View>
        {energyGained !== null && stoneArea && buttonArea && (
          <EnergyInjectionAnimation
            energyGained={energyGained}
            startPosition={{ x: buttonArea.x, y: buttonArea.y + buttonArea.height }}
            endPosition={{
              x: stoneArea.x + stoneArea.width / 2,
              y: stoneArea.y + stoneArea.height / 2,
            }}
            onComplete={clearMeditationResult}
          />
        )}
      </ScrollViewExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 16, paddingVertical: 20 },
  // Leaves room for the pulsing stone and keeps the button near the thumb.
  stone: { flexGrow: 1, justifyContent: 'center', marginTop: 24, marginBottom: 12 },
  // The hold button and `UnsentHold` take up the same space, so that the energy animation always
  // starts at the same point.
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE + 40, justifyContent: 'center' },
  label: { fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center', color: '#FFFFFF' },
});
