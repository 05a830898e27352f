import type { ReactNode } from 'react';
import { View } from 'react-native';
import { mediaPickerStyles as styles } from './mediaPickerStyles';

/** Keeps its content mounted, with its scroll positions, while something opaque covers it. */
export function Coverable({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  return (
    <View aria-hidden={isCovered} style={[styles.fill, isCovered && styles.covered]}>
      {children}
    </View>
  );
}
