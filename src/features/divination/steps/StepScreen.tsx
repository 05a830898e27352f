import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { lightImpact } from '@/platform/device/haptics';
import { TrackEventType } from '@/shared/analytics/events';
import { BreathingCircleButton } from '@/ui/display/BreathingCircleButton';
import { useTheme } from '@/ui/theme/useTheme';
import { CurrentDivination } from './CurrentDivination';
import { StepList } from './StepList';
import { StickyHeader } from './StickyHeader';
import { useShownSession } from './useShownSession';

const BUTTON_TEXT = '按住\n不放';

type StepScreenProps = {
  stepNumber: number;
  stepTitle: string;
  /** One text for each thing to do. */
  stepDescriptions: ReactNode;
  instructionImage?: number;
  contentArea?: ReactNode;
  button: { tooltipText: string; bgmSource: number; disabled?: boolean };
  /** An answer of false refuses the press. */
  onButtonPress?: () => boolean;
  onButtonPressOut: (heldSeconds: number) => void;
  children?: ReactNode;
};

/** One step of a divination: what to do, and the button that is held while doing it. */
export function StepScreen({
  stepNumber,
  stepTitle,
  stepDescriptions,
  instructionImage,
  contentArea,
  button,
  onButtonPress,
  onButtonPressOut,
  children,
}: StepScreenProps) {
  const { colors } = useTheme();
  const question = useShownSession()?.question;

  const startHold = () => {
    trackReport({
      event: TrackEventType.Click,
      name: `步骤按钮:${BUTTON_TEXT}`,
      extra: { step: stepNumber, button_index: 0 },
    });
    if (onButtonPress?.() === false) return false;
    lightImpact();
  };
  const endHold = (heldSeconds: number) => {
    lightImpact();
    onButtonPressOut(heldSeconds);
  };

  return (
    <StickyHeader header={<CurrentDivination question={question} />}>
      <Text
        accessibilityRole="header"
        style={[styles.title, { color: colors.onSurface, borderColor: colors.outline }]}
      >
        {`步骤 ${stepNumber}：`}
        <Text style={styles.titleName}>{` ${stepTitle}`}</Text>
      </Text>
      {instructionImage !== undefined && (
        <Image source={instructionImage} contentFit="contain" style={styles.picture} />
      )}
      <StepList>{stepDescriptions}</StepList>
      {contentArea && <View style={styles.contentArea}>{contentArea}</View>}
      <View style={styles.buttons}>
        <BreathingCircleButton size={150} {...button} onPressIn={startHold} onPressOut={endHold}>
          <Text style={styles.buttonText}>{BUTTON_TEXT}</Text>
        </BreathingCircleButton>
      </View>
      {children}
    </StickyHeader>
  );
}

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 16,
    marginBottom: 16,
    paddingVertical: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    fontSize: 24,
    lineHeight: 32,
    textAlign: 'center',
  },
  titleName: { fontWeight: 'bold' },
  picture: { width: '100%', height: 400, marginBottom: 16 },
  contentArea: { alignItems: 'center', gap: 12, marginTop: 16 },
  buttons: { alignItems: 'center', marginTop: 8 },
  buttonText: { fontSize: 16, lineHeight: 22, textAlign: 'center', color: '#FFFFFF' },
});
