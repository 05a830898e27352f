type ShowText = (text: string) => void;
type Notice = { error: ShowText; success: ShowText; info: ShowText; warning: ShowText };
/** `withdraw` takes a text away that still stands. */
type Toasts = Notice & { withdraw?: ShowText };

let toasts: Toasts | null = null;

/** The toast service lies in a higher layer and hands itself down when it loads. */
export function connectNotice(service: Toasts): void {
  toasts = service;
}

export const notice: Required<Toasts> = {
  error: (text) => toasts?.error(text),
  success: (text) => toasts?.success(text),
  info: (text) => toasts?.info(text),
  warning: (text) => toasts?.warning(text),
  withdraw: (text) => toasts?.withdraw?.(text),
};
