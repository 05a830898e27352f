import { StyleSheet } from 'react-native';
import { DARK_THEME } from '@/ui/theme/theme';

export const CREATION_FORM_PAGE_PAD = 12;
const CREATION_FORM_SECTION_GAP = 24;

/** Enlarges the touch area of chips. If rows wrap, they need a `gap` of 12 to avoid overlaps. */
export const CHIP_SLOP = { top: 6, bottom: 6, left: 4, right: 4 };

const { colors } = DARK_THEME;

/** Shared styles for the creation pages, which are dark in every theme. */
export const creationFormSharedStyles = StyleSheet.create({
  root: { flex: 1, backgroundColor: colors.background },
  scroll: { flex: 1 },
  scrollContent: { gap: CREATION_FORM_SECTION_GAP, paddingHorizontal: CREATION_FORM_PAGE_PAD },
  sectionStack: { gap: CREATION_FORM_SECTION_GAP },
  section: { gap: 12 },

  sectionTitleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  sectionTitle: { fontSize: 17, lineHeight: 22, fontWeight: '600', color: colors.onSurface },
  requiredMark: { fontSize: 13, fontWeight: '400', color: colors.primary },
  optionalMark: { fontSize: 13, fontWeight: '400', color: colors.textMuted },

  card: { padding: 12, borderRadius: 12, backgroundColor: colors.surface },

  textAreaShell: { padding: 12, borderRadius: 12, backgroundColor: colors.surface },
  textArea: {
    minHeight: 66,
    padding: 0,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
    color: colors.onSurface,
  },
  charCount: {
    marginTop: 4,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'right',
    color: colors.textMuted,
  },

  toolRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  toolBtn: { flexDirection: 'row', alignItems: 'center', gap: 4, minWidth: 44, minHeight: 44 },
  toolBtnText: { fontSize: 13, lineHeight: 18, color: colors.primary },
  toolBtnTextMuted: { fontSize: 13, lineHeight: 18, color: colors.textMuted },
  toolQuota: { marginLeft: 'auto', fontSize: 12, lineHeight: 18, color: colors.textMuted },

  inputWrap: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  input: {
    flex: 1,
    minHeight: 48,
    paddingVertical: 0,
    fontSize: 15,
    color: colors.onSurface,
  },

  chipRow: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.chipIdleBorder,
    borderRadius: 16,
  },
  chipSelected: {
    borderColor: colors.selectedBorder,
    backgroundColor: 'rgba(139, 92, 246, 0.18)',
  },
  chipText: { fontSize: 13, lineHeight: 18, color: colors.textSecondaryOnLight },
  chipTextSelected: { fontWeight: '600', color: colors.onSurface },
});
