/** What the dialogs that edit one field of the profile have in common. */
export type FieldEditDialogProps<Value> = {
  visible: boolean;
  title: string;
  initialValue: Value | null | undefined;
  /** The owner closes the dialog. */
  onConfirm: (value: Value) => Promise<unknown>;
  onCancel: () => void;
};
