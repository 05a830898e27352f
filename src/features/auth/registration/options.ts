import { INTEREST_LABELS, RELATIONSHIP_STATUS_LABELS } from '@/shared/account/registration';
import { UserGender } from '@/shared/creation/types';
import type { MaterialIconName } from '@/ui/controls/Icon';
import type { PickerOption } from '@/ui/pickers/pickerCards';

const RELATIONSHIP_ICONS: Record<keyof typeof RELATIONSHIP_STATUS_LABELS, MaterialIconName> = {
  single: 'heart-outline',
  dating: 'heart-multiple-outline',
  living: 'home-outline',
  engaged: 'ring',
  married: 'heart-circle-outline',
  separated: 'puzzle-outline',
  divorced: 'heart-broken-outline',
  widowed: 'heart-outline',
  complicated: 'help-circle-outline',
};

const INTEREST_ICONS: Record<keyof typeof INTEREST_LABELS, MaterialIconName> = {
  money: 'cash-multiple',
  career: 'briefcase-outline',
  friends: 'account-group-outline',
  love: 'heart-multiple-outline',
  family: 'home-heart',
  business: 'domain',
};

function toOptions<Value extends string>(
  labels: Record<Value, { zh: string }>,
  icons: Record<Value, MaterialIconName>,
): PickerOption<string>[] {
  return (Object.keys(labels) as Value[]).map((value) => ({
    value,
    label: labels[value].zh,
    icon: icons[value],
  }));
}

export const RELATIONSHIP_OPTIONS = toOptions(RELATIONSHIP_STATUS_LABELS, RELATIONSHIP_ICONS);
export const INTEREST_OPTIONS = toOptions(INTEREST_LABELS, INTEREST_ICONS);
export const GENDER_OPTIONS: PickerOption<number>[] = [
  { value: UserGender.Male, label: '男', icon: 'gender-male' },
  { value: UserGender.Female, label: '女', icon: 'gender-female' },
];
