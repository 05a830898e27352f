import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import type { IoniconName } from '@/ui/controls/Icon';
import { message } from '@/ui/overlays/toast/message';
import { ShotChip } from './ShotChip';

const CHIPS: readonly { label: string; icon: IoniconName }[] = [
  { label: '天气', icon: 'cloud-outline' },
  { label: '环境音', icon: 'volume-medium-outline' },
];

/** Placeholders for a shot's weather and ambient sound, which can't be chosen yet. */
export function AmbientChips({ disabled }: { disabled: boolean }) {
  if (UNSUPPORT_FEATURES.CREATION.PROLOGUE_WEATHER_AND_AMBIENT) return null;
  return CHIPS.map(({ label, icon }) => (
    <ShotChip
      key={label}
      label={label}
      accessibilityLabel={label}
      icon={icon}
      disabled={disabled}
      onPress={() => message.info(`${label}稍后接入`)}
    />
  ));
}
