import { ColorTone } from '@/shared/color-tone';
import { ART_STYLE_ALL } from '@/shared/generation/art-styles';
import { pageSheet } from '@/ui/overlays/pageSheet/pageSheet';
import type { PageSheetContentProps } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { StylePickerSheet } from '@/ui/pickers/StylePickerSheet';

/** Returns the id of the chosen style, or null if the user closes the sheet without a choice. */
export async function openArtStyleSheet(selectedId: string): Promise<string | null> {
  const result = await pageSheet.open({
    title: '选择风格',
    theme: ColorTone.Dark,
    maxHeightRatio: 0.82,
    content: ArtStyleContent,
    params: { selectedId },
  });
  return result.ok ? result.data : null;
}

type ArtStyleContentProps = PageSheetContentProps<{ selectedId: string }, string>;

function ArtStyleContent({ params: { selectedId }, resolve, reject }: ArtStyleContentProps) {
  return (
    <StylePickerSheet
      embedded
      hideHeader
      visible
      selectedId={selectedId}
      stylesList={ART_STYLE_ALL}
      onSelect={resolve}
      onClose={reject}
    />
  );
}
