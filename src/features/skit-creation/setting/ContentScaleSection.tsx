type Props = { generateDisabled?: boolean; hideScale?: boolean };

export function ContentScaleSection(_props: Props) {
  return null;
}
