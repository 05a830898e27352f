import { BackHandler } from 'react-native';
import type { SystemAlertButton } from './systemAlertButton';

/** Shows an HTML dialog without React, so that it works even if the app can't render anything. */
export function systemAlert(
  title: string,
  text = '',
  buttons: SystemAlertButton[] = [{ text: '确定' }],
): void {
  const dialog = document.createElement('dialog');
  dialog.setAttribute('aria-label', title);
  Object.assign(dialog.style, LOOKS.dialog);
  dialog.append(createElement('div', title, LOOKS.title), createElement('div', text, LOOKS.text));

  const row = createElement('div', '', LOOKS.row);
  const answer = (button?: SystemAlertButton) => {
    dialog.remove();
    backKey.remove();
    button?.onPress?.();
  };
  for (const button of buttons) {
    const control = createElement('button', button.text, LOOKS.button);
    if (button.style === 'destructive') control.style.color = '#FA5151';
    control.onclick = () => answer(button);
    row.append(control);
  }
  dialog.append(row);

  const cancelButton = buttons.find(({ style }) => style === 'cancel');
  const cancel = () => {
    if (cancelButton) answer(cancelButton);
    return true;
  };
  dialog.oncancel = (event) => {
    event.preventDefault();
    cancel();
  };
  const backKey = BackHandler.addEventListener('hardwareBackPress', cancel);
  document.body.append(dialog);
  dialog.showModal();
}

function createElement<Tag extends 'div' | 'button'>(tag: Tag, text: string, look: object) {
  const created = document.createElement(tag);
  created.textContent = text;
  Object.assign(created.style, look);
  return created;
}

const LOOKS = {
  dialog: {
    boxSizing: 'border-box',
    width: 'min(300px, calc(100vw - 48px))',
    margin: 'auto',
    padding: '20px 20px 8px',
    border: 'none',
    borderRadius: '14px',
    font: '15px/1.5 system-ui, sans-serif',
    color: '#333333',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 0 0 100vmax rgba(0, 0, 0, 0.45)',
  },
  title: { fontSize: '17px', fontWeight: '600' },
  text: { marginTop: '8px', whiteSpace: 'pre-wrap', overflowWrap: 'anywhere' },
  row: { display: 'flex', justifyContent: 'flex-end', gap: '8px', marginTop: '16px' },
  button: {
    padding: '8px 12px',
    border: 'none',
    background: 'none',
    font: 'inherit',
    fontWeight: '600',
    color: '#576B95',
    cursor: 'pointer',
  },
};
