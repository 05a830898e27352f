/** Props shared by the dialogs that edit one field of the profile. */
export type FieldEditDialogProps<Value> = {
  visible: boolean;
  /** Hides the dialog but keeps the edited value. */
  isSuspended?: boolean;
  title: string;
  initialValue: Value | null | undefined;
  /** Saves the value, and closes the dialog on success. */
  onConfirm: (value: Value) => Promise<unknown>;
  onCancel: () => void;
};
