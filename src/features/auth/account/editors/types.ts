/** Props shared by the dialogs that edit one field of the profile. */
export type FieldEditDialogProps<Value> = {
  visible: boolean;
  title: string;
  initialValue: Value | null | undefined;
  /** The parent component closes the dialog. */
  onConfirm: (value: Value) => Promise<unknown>;
  onCancel: () => void;
};
