import { AccessibilityInfo, type HostInstance } from 'react-native';
import { disableContentBelow } from './disableContentBelow';
import { recordPressedView } from './recordPressedView';

/** A phone's native view with only the members that these tests need. */
class FakeView {
  parentElement: FakeView | null = null;
  props: { importantForAccessibility: string };
  __internalInstanceHandle: object;
  constructor(
    readonly name: string,
    readonly children: FakeView[] = [],
    importantForAccessibility = 'auto',
  ) {
    this.props = { importantForAccessibility };
    this.__internalInstanceHandle = { stateNode: { canonical: { currentProps: this.props } } };
    for (const child of children) child.parentElement = this;
  }
  get previousElementSibling(): FakeView | null {
    const siblings = this.parentElement?.children ?? [];
    return siblings[siblings.indexOf(this) - 1] ?? null;
  }
  get isConnected(): boolean {
    return this.parentElement ? this.parentElement.isConnected : this === root;
  }
  contains(other: FakeView | null): boolean {
    return other === this || (other !== null && this.contains(other.parentElement));
  }
  setNativeProps(props: FakeView['props']) {
    this.props = props;
  }
  remove() {
    this.parentElement?.children.splice(this.parentElement.children.indexOf(this), 1);
    this.parentElement = null;
  }
}

const opener = new FakeView('opener');
const page = new FakeView('page', [opener]);
const row = new FakeView('row');
const content = new FakeView('content', [row]);
const menu = new FakeView('menu');
const sheet = new FakeView('sheet', [content, menu]);
const sheetPlace = new FakeView('sheetPlace', [sheet]);
const toast = new FakeView('toast');
const root = new FakeView('root', [new FakeView('app', [page, sheetPlace, toast])]);

const host = (view: FakeView) => view as unknown as HostInstance;
const press = (view: FakeView) =>
  recordPressedView({ target: view } as unknown as Parameters<typeof recordPressedView>[0]);
const listHidden = (view = root): string[] => [
  ...(view.props.importantForAccessibility === 'no-hide-descendants' ? [view.name] : []),
  ...view.children.flatMap((child) => listHidden(child)),
];

test('moves a screen reader into each new layer and back, and hides the content below', () => {
  jest.useFakeTimers();
  const events: string[] = [];
  jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation((view, event) => {
    events.push(`${event} ${(view as unknown as FakeView).name}`);
  });
  const waitForEvents = () => {
    jest.advanceTimersByTime(1000);
    return events.splice(0);
  };

  press(opener);
  const leaveSheet = disableContentBelow(host(sheet));
  expect(listHidden()).toEqual(['page']);
  expect(waitForEvents()).toEqual(['windowStateChange sheet']);

  press(row);
  const leaveMenu = disableContentBelow(host(menu));
  expect(listHidden()).toEqual(['page', 'content']);
  expect(waitForEvents()).toEqual(['windowStateChange menu']);

  press(menu);
  leaveMenu();
  expect(listHidden()).toEqual(['page']);
  expect(waitForEvents()).toEqual(['focus row']);

  leaveSheet();
  sheetPlace.remove();
  expect(listHidden()).toEqual([]);
  expect(waitForEvents()).toEqual(['focus opener']);
});

test('content that was hidden before a layer opened is still hidden after the layer closes', () => {
  const ornament = new FakeView('ornament', [], 'no-hide-descendants');
  const dialog = new FakeView('dialog');
  new FakeView('root', [new FakeView('app', [new FakeView('text'), ornament, dialog])]);
  const leave = disableContentBelow(host(dialog));
  expect(listHidden(dialog.parentElement ?? root)).toEqual(['text', 'ornament']);
  leave();
  expect(listHidden(dialog.parentElement ?? root)).toEqual(['ornament']);
});
