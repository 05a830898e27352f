export type SystemAlertButton = {
  text: string;
  /** The cancel button also stands for leaving the alert by the back key. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};
