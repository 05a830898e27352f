import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LocationValue } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';
import { ImageExt } from '@/ui/media/ImageExt';

const MAP = require('@assets/images/chat-location-map-mock.png');

export const BubbleLocation = memo(function BubbleLocation({
  value,
}: {
  value: LocationValue | null | undefined;
}) {
  const place = trimText(value?.place) || '位置';
  const address = trimText(value?.address);
  return (
    <View accessible accessibilityLabel={`位置 ${place}`} style={styles.card}>
      <View style={styles.texts}>
        <Text style={styles.place} numberOfLines={1}>
          {place}
        </Text>
        {address !== '' && (
          <Text style={styles.address} numberOfLines={2}>
            {address}
          </Text>
        )}
      </View>
      <ImageExt source={MAP} contentFit="cover" style={styles.map} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 220,
    marginTop: 4,
    overflow: 'hidden',
    borderRadius: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#D8D8D8',
    backgroundColor: '#FFFFFF',
  },
  texts: { gap: 2, paddingHorizontal: 12, paddingVertical: 10 },
  place: { fontSize: 15, lineHeight: 21, fontWeight: '600', color: '#000000' },
  address: { fontSize: 12, lineHeight: 16, color: '#888888' },
  map: { width: '100%', height: 100, backgroundColor: '#E8EDF3' },
});
