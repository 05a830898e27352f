import { StyleSheet, View } from 'react-native';
import type { ContentItem } from '@/shared/chat/message-content';
import { SKIT_BLOCK_GAP } from './layout';
import type { SkitSpeakerContext } from './resolveSkitSpeaker';
import { SkitContentItem } from './SkitContentItem';

type SkitMessageItemsProps = {
  contents: readonly ContentItem[];
  speakerContext: SkitSpeakerContext;
  gap?: number;
};

/** Shows content items that don't belong to a message, such as a work's opening. */
export function SkitMessageItems({
  contents,
  speakerContext,
  gap = SKIT_BLOCK_GAP,
}: SkitMessageItemsProps) {
  if (contents.length === 0) return null;
  return (
    <View style={[styles.column, { gap }]}>
      {contents.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items have no ids and a fixed order
        <SkitContentItem key={index} item={item} speakerContext={speakerContext} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ column: { width: '100%' } });
