type ShowText = (text: string) => void;
type Notice = { error: ShowText; success: ShowText; info: ShowText; warning: ShowText };

let toasts: Notice | null = null;

/** The toast service lies in a higher layer and hands itself down when it loads. */
export function connectNotice(service: Notice): void {
  toasts = service;
}

export const notice: Notice = {
  error: (text) => toasts?.error(text),
  success: (text) => toasts?.success(text),
  info: (text) => toasts?.info(text),
  warning: (text) => toasts?.warning(text),
};
