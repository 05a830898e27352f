import { type Href, router, useNavigation } from 'expo-router';
import type { ComponentProps } from 'react';
import { StepScreen } from './StepScreen';
import { type HoldRule, validateHoldDuration } from './validateHoldDuration';

type CalmingStepProps = Omit<ComponentProps<typeof StepScreen>, 'onButtonPressOut'> & {
  nextRoute: Href;
  rule: HoldRule;
};

/** A step that the user completes by holding its button. */
export function CalmingStep({ nextRoute, rule, ...step }: CalmingStepProps) {
  const navigation = useNavigation();
  const handlePressOut = async (heldSeconds: number) => {
    const isDone = await validateHoldDuration(heldSeconds, rule);
    if (isDone && navigation.isFocused()) router.navigate(nextRoute);
  };
  return <StepScreen {...step} onButtonPressOut={handlePressOut} />;
}
