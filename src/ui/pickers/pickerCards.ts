import type { MaterialIconName } from '@/ui/controls/Icon';
import type { AppTheme } from '@/ui/theme/theme';

export type PickerOption<Value extends string | number = string | number> = {
  value: Value;
  label: string;
  icon?: MaterialIconName;
};

export type PickerCardTone = {
  backgroundColor: string;
  borderColor: string;
  /** The colour of the icon and the label. */
  contentColor: string;
};

export const PICKER_GRID_GAP = 12;

export function getPickerCardTone(selected: boolean, { colors, dark }: AppTheme): PickerCardTone {
  const { primary, primaryContainer, surfaceVariant, onSurfaceVariant, chipIdleBorder } = colors;
  return selected
    ? { backgroundColor: primaryContainer, borderColor: primary, contentColor: primary }
    : {
        backgroundColor: surfaceVariant,
        // A card on a dark dialog needs a border, because both have the same colour.
        borderColor: dark ? chipIdleBorder : 'transparent',
        contentColor: onSurfaceVariant,
      };
}

export function computeGridCardWidth(
  containerWidth: number,
  columns: number,
  gap = PICKER_GRID_GAP,
): number {
  if (containerWidth <= 0 || columns < 1) return 0;
  return Math.floor((containerWidth - gap * (columns - 1)) / columns);
}

/** Returns null if the limits forbid the change. */
export function toggleSelection<Value>(
  selection: readonly Value[],
  tappedValue: Value,
  { minSelection, maxSelection }: { minSelection: number; maxSelection?: number },
): Value[] | null {
  if (selection.includes(tappedValue)) {
    const rest = selection.filter((value) => value !== tappedValue);
    return rest.length >= minSelection ? rest : null;
  }
  return !maxSelection || selection.length < maxSelection ? [...selection, tappedValue] : null;
}
