/** Controls that aren't buttons. react-native-web lets only the Enter key press them. */
const CONTROLS = '[role=checkbox], [role=menuitem], [role=radio], [role=switch], [role=tab]';

window.addEventListener('keydown', (event) => {
  const { key, target, repeat } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CONTROLS)) return;
  event.preventDefault(); // otherwise, the page scrolls
  if (!repeat) target.click();
});
