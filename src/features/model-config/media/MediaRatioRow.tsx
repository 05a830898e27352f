import {
  formatGenerateMediaAspectRatioLabel,
  type GenerateMediaAspectRatio,
} from '@/shared/generation/media-params';
import { MediaParamRow } from './MediaParamRow';

type MediaRatioRowProps = {
  fullTitle: string;
  value: GenerateMediaAspectRatio | undefined;
  allowed: readonly GenerateMediaAspectRatio[];
  productDefault: GenerateMediaAspectRatio | undefined;
  onChoose: (ratio: GenerateMediaAspectRatio) => void;
};

/** While no ratio is set, shows the default ratio, so that the user knows what to expect. */
export function MediaRatioRow(props: MediaRatioRowProps) {
  return (
    <MediaParamRow
      title="比例"
      placeholder={props.productDefault}
      format={formatGenerateMediaAspectRatioLabel}
      {...props}
    />
  );
}
