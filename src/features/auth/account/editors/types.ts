/** Props shared by the editors for one field of the profile. */
export type FieldEditDialogProps<Value> = {
  visible: boolean;
  /** Hides the editor but keeps the edited value. */
  isSuspended?: boolean;
  title: string;
  initialValue: Value | null | undefined;
  /** Saves the value, and closes the editor on success. */
  onConfirm: (value: Value) => Promise<unknown>;
  onCancel: () => void;
};
