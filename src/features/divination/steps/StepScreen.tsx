import { useNavigation } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { trackReport } from '@/platform/analytics/track';
import { TrackEventType } from '@/shared/analytics/events';
import { nextTick } from '@/shared/util/timing';
import { BreathingCircleButton } from '@/ui/display/BreathingCircleButton';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';
import { CurrentDivination } from './CurrentDivination';
import { StepList } from './StepList';
import { StickyHeader } from './StickyHeader';
import { useButtonLogic } from './useButtonLogic';
import { useShownSession } from './useShownSession';

const BUTTON_TEXT = '按住\n不放';

type StepButton = { tooltipText: string; bgmSource: number; disabled?: boolean };

type StepScreenProps = {
  stepNumber: number;
  stepTitle: string;
  /** One text for each instruction. */
  stepDescriptions: ReactNode;
  instructionImage?: number;
  contentArea?: ReactNode;
  /** Two buttons have to be held at the same time. */
  buttons: [StepButton] | [StepButton, StepButton];
  /** Returns false to reject the press. */
  onButtonPress?: () => boolean;
  onButtonPressOut: (heldSeconds: number) => void;
  children?: ReactNode;
};

/** One step of a divination: its instructions and the button to hold. */
export function StepScreen({
  stepNumber,
  stepTitle,
  stepDescriptions,
  instructionImage,
  contentArea,
  buttons,
  onButtonPress,
  onButtonPressOut,
  children,
}: StepScreenProps) {
  const { colors } = useTheme();
  const question = useShownSession()?.question;

  const navigation = useNavigation();
  const isDual = buttons.length > 1;
  const { handleButtonPressIn, handleButtonPressOut } = useButtonLogic({
    isDual,
    onButtonPress,
    onButtonPressOut: async (heldSeconds) => {
      await nextTick(); // waits for the focus to change if the press ended because the user left
      if (navigation.isFocused()) onButtonPressOut(heldSeconds);
    },
  });
  const startHold = (index: number) => {
    trackReport({
      event: TrackEventType.Click,
      name: `步骤按钮:${BUTTON_TEXT}`,
      extra: { step: stepNumber, button_index: index },
    });
    return handleButtonPressIn(index);
  };

  return (
    <StickyHeader
      header={<CurrentDivination question={question} />}
      footer={
        <View style={styles.buttons}>
          {buttons.map((button, index) => (
            <BreathingCircleButton
              // biome-ignore lint/suspicious/noArrayIndexKey: the order of the buttons is fixed
              key={index}
              size={isDual ? 120 : 150}
              {...button}
              onPressIn={() => startHold(index)}
              onPressOut={(heldSeconds) => handleButtonPressOut(index, heldSeconds)}
            >
              <Text style={[styles.buttonText, isDual && styles.smallText]}>{BUTTON_TEXT}</Text>
            </BreathingCircleButton>
          ))}
        </View>
      }
    >
      <Text
        accessibilityRole="header"
        style={[styles.title, { color: colors.onSurface, borderColor: colors.outline }]}
      >
        {`步骤 ${stepNumber}：`}
        <Text style={styles.titleName}>{` ${stepTitle}`}</Text>
      </Text>
      {instructionImage !== undefined && (
        <ImageExt source={instructionImage} contentFit="contain" style={styles.picture} />
      )}
      <StepList>{stepDescriptions}</StepList>
      {contentArea && <View style={styles.contentArea}>{contentArea}</View>}
      {children}
    </StickyHeader>
  );
}

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 16,
    marginBottom: 8,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    fontSize: 24,
    lineHeight: 32,
    textAlign: 'center',
  },
  titleName: { fontWeight: 'bold' },
  picture: { width: '100%', height: 200, marginBottom: 16 },
  contentArea: { alignItems: 'center', gap: 8, marginTop: 8 },
  // Reduces the buttons' own spacing, because small phones need the room for the content above.
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', marginVertical: -12 },
  buttonText: { fontSize: 16, lineHeight: 22, textAlign: 'center', color: '#FFFFFF' },
  smallText: { fontSize: 13, lineHeight: 18 },
});
