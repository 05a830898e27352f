type ShowText = (text: string) => void;
type Notice = { error: ShowText; success: ShowText; info: ShowText; warning: ShowText };
/** `withdraw` removes a text that is still shown. */
type Toasts = Notice & { withdraw?: ShowText };

let toasts: Toasts | null = null;

/** Connects the toast service, which belongs to a higher layer and calls this when it loads. */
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
