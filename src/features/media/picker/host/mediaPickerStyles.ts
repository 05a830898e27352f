import { Platform, StyleSheet, type ViewStyle } from 'react-native';
import { MEDIA_PICKER_GAP } from '../constants';

export const mediaPickerStyles = StyleSheet.create({
  fill: { flex: 1 },
  cover: StyleSheet.absoluteFill,
  covered: Platform.select<ViewStyle & { visibility?: 'hidden' }>({
    web: { visibility: 'hidden' },
    default: { pointerEvents: 'none' },
  }),

  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  headerButton: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  headerCenter: { flex: 1, alignItems: 'center' },

  sources: { width: 208 },

  albumBar: { height: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  albumPill: { maxWidth: '52%', minHeight: 44, justifyContent: 'center' },
  albumPillFace: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 999,
  },
  albumPillTitle: { flexShrink: 1, fontSize: 15, lineHeight: 20 },
  albumPillArrow: { fontSize: 12, lineHeight: 20 },
  addButton: { position: 'absolute', right: 16, minHeight: 44, justifyContent: 'center' },
  addButtonText: { fontSize: 15, lineHeight: 20 },

  albumRow: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  albumCover: { width: 52, height: 52, borderRadius: 4, overflow: 'hidden' },
  albumTitle: { flex: 1, fontSize: 17, lineHeight: 24 },
  albumCheck: { width: 22, fontSize: 18, textAlign: 'center' },
  albumDivider: { height: StyleSheet.hairlineWidth, marginLeft: 76 },

  grid: {
    flexGrow: 1,
    paddingHorizontal: MEDIA_PICKER_GAP,
    paddingTop: MEDIA_PICKER_GAP,
    paddingBottom: 8,
  },
  gridRow: { gap: MEDIA_PICKER_GAP, paddingBottom: MEDIA_PICKER_GAP },
  gridLoadingMore: { paddingVertical: 16 },

  cellPicture: { flex: 1 },
  chosenVeil: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0, 0, 0, 0.32)',
    pointerEvents: 'none',
  },
  placeholder: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  placeholderText: { fontSize: 13, lineHeight: 18 },
  // The touch area that selects the cell, without the middle, where a tap can open the preview.
  ringArea: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: '48%',
    maxWidth: 48,
    height: '48%',
    maxHeight: 48,
    alignItems: 'flex-end',
    padding: 6,
  },
  ring: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 11,
    borderColor: '#FFFFFF',
    backgroundColor: 'rgba(0, 0, 0, 0.32)',
  },
  ringText: { fontSize: 12, lineHeight: 16, fontWeight: '700', color: '#FFFFFF' },

  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  progress: { flex: 1, fontSize: 13, lineHeight: 18 },
  send: {
    minWidth: 88,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 22,
  },
  sendText: { fontSize: 15, lineHeight: 20, fontWeight: '600' },

  counter: { fontSize: 15, lineHeight: 20 },
  thumbs: { flexGrow: 0 },
  thumb: { borderWidth: 2, borderRadius: 4, overflow: 'hidden' },

  linkInput: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingTop: 16 },
  linkField: { flex: 1 },
  linkText: { height: 44, paddingHorizontal: 16, borderRadius: 22, fontSize: 15 },
  linkHint: { paddingHorizontal: 32, paddingVertical: 32, fontSize: 15, textAlign: 'center' },
});
