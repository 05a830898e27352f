import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';

type RemovableTileProps = {
  removeLabel: string;
  disabled: boolean;
  onRemove: () => void;
  children: ReactNode;
};

/** A selected image or video with a remove button in its corner. */
export function RemovableTile({ removeLabel, disabled, onRemove, children }: RemovableTileProps) {
  return (
    <View>
      {children}
      <PressableExt
        accessibilityLabel={removeLabel}
        dismissKeyboard={false}
        disabled={disabled}
        onPress={onRemove}
        style={styles.remove}
      >
        <View style={styles.disc}>
          <Icon name="close" size={14} color="#FFFFFF" />
        </View>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    padding: 4,
    alignItems: 'flex-end',
  },
  disc: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
