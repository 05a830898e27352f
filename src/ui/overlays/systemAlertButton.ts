export type SystemAlertButton = {
  text: string;
  /** The back key does the same as the cancel button. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};
