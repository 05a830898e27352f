import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

const STEP_MS = 280;

/** The sound waves, from the smallest on the left to the largest on the right. */
const ARCS = [
  'M9.5 9.2 A4 4 0 0 1 9.5 14.8',
  'M12.8 6.6 A7.6 7.6 0 0 1 12.8 17.4',
  'M16.2 3.8 A11.6 11.6 0 0 1 16.2 20.2',
];

type VoiceWaveIconProps = {
  color: string;
  size?: number;
  playing?: boolean;
  flipped?: boolean;
};

/** While a sound plays, the waves appear one by one in a loop. */
export function VoiceWaveIcon({
  color,
  size = 20,
  playing = false,
  flipped = false,
}: VoiceWaveIconProps) {
  return (
    <View style={flipped && styles.flipped}>
      <Svg width={size} height={size} viewBox="0 0 24 24">
        {playing ? <MovingArcs color={color} /> : <Arcs color={color} count={ARCS.length} />}
      </Svg>
    </View>
  );
}

function MovingArcs({ color }: { color: string }) {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep((now) => (now + 1) % ARCS.length), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return <Arcs color={color} count={step + 1} />;
}

function Arcs({ color, count }: { color: string; count: number }) {
  return ARCS.slice(0, count).map((arc) => (
    <Path key={arc} d={arc} stroke={color} strokeWidth={2} strokeLinecap="round" fill="none" />
  ));
}

const styles = StyleSheet.create({ flipped: { transform: [{ scaleX: -1 }] } });
