type PickAvatar = () => Promise<string | null>;

let pick: PickAvatar | null = null;

/** Connects the media picker, which belongs to a higher layer and calls this when it loads. */
export function connectAvatarPicker(pickAvatar: PickAvatar): void {
  pick = pickAvatar;
}

/** Returns the address of the uploaded square image, or null if the user chose none. */
export async function pickAvatar(): Promise<string | null> {
  return (await pick?.()) ?? null;
}
