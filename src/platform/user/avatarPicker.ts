type PickAvatar = () => Promise<string | null>;

let pick: PickAvatar | null = null;

/** The media picker lies in a higher layer and hands itself down when it loads. */
export function connectAvatarPicker(pickAvatar: PickAvatar): void {
  pick = pickAvatar;
}

/** Gives the address of the uploaded square picture, or null when the user chose none. */
export async function pickAvatar(): Promise<string | null> {
  return (await pick?.()) ?? null;
}
