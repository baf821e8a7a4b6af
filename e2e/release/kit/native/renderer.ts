// The renderer keeps what React draws, has it laid out, and tells views where they lie.
import { type Box, type Boxes, isHidden, type Props, type View } from '../views';
import { run } from './engine';
import { host } from './host';

type EventHandler = (handle: unknown, event: string, told: object) => void;

let tellReact: EventHandler = () => {};
let boxes: Boxes = new Map();
const roots = new Map<number, View[]>();
/** React draws by copies: by its tag, each view as it was drawn last. */
const latest = new Map<number, View>();
const placesTold = new Map<number, string>();

export const usualPriority = 32;
let eventPriority = usualPriority;

const keep = (view: View) => {
  latest.set(view.tag, view);
  return view;
};

/** A property of null is one that has gone. */
const merge = (before: Props, changes: Props | null): Props =>
  Object.fromEntries(Object.entries({ ...before, ...changes }).filter(([, value]) => value !== null));

const known = new Set<string>();
/** Views that the phone has without a package. */
const ofTheSystem =
  /^(RCT|Android|RootView|RawText|Paragraph|Text|View|Image|ScrollView|ActivityIndicator|ModalHostView)/;

function checkType(type: string) {
  if (known.has(type)) return;
  known.add(type);
  const isThere =
    ofTheSystem.test(type) || type.startsWith('ViewManagerAdapter_') || host.signatures.views.includes(type);
  if (!isThere) host.complain(`The phone has no view "${type}".`);
}

const nowhere: Box = { x: 0, y: 0, left: 0, top: 0, width: 0, height: 0 };

export const boxOf = (view: View | undefined): Box => (view && boxes.get(view.tag)) ?? nowhere;
export const latestOf = (tag: number) => latest.get(tag);

export function send(view: View, event: string, told: object = {}, priority = usualPriority) {
  eventPriority = priority;
  run(tellReact, view.handle, event, { target: view.tag, ...told });
  eventPriority = usualPriority;
}

function tellPlaces(view: View) {
  const { x, y, left, top, width, height } = boxOf(view);
  const before = placesTold.get(view.tag);
  const place = [left, top, width, height].join();
  placesTold.set(view.tag, place);
  if (view.props.onLayout && place !== before) {
    send(view, 'topLayout', { layout: { x: left, y: top, width, height } });
  }
  if (before === undefined && view.type === 'RNCSafeAreaProvider') {
    send(view, 'topInsetsChange', { insets: host.insets, frame: { x, y, width, height } });
  }
  if (before === undefined && view.type.includes('ModalHostView')) send(view, 'topShow');
  for (const child of view.children) tellPlaces(child);
}

let isLayoutDue = false;
/** Once for all that React draws in one go. */
function layOutSoon() {
  if (isLayoutDue) return;
  isLayoutDue = true;
  host.soon(() => {
    isLayoutDue = false;
    boxes = host.layOut([...roots.values()]);
    for (const view of [...roots.values()].flat()) tellPlaces(view);
  });
}

/** All that is drawn, each after its parent, and so in the order in which it lies on top. */
export function viewsInSight(): View[] {
  const within = (view: View): View[] => (isHidden(view) ? [] : [view, ...view.children.flatMap(within)]);
  return [...roots.values()].flat().flatMap(within);
}

export const allRoots = () => [...roots.values()].flat();

/** By its tag, the parent of each view that is drawn. Worked out anew when it is first asked for after a drawing. */
let parents: Map<number, View | undefined> | undefined;

function findParents() {
  const found: typeof parents = new Map();
  const add = (children: View[], parent: View | undefined) => {
    for (const child of children) {
      found.set(child.tag, parent);
      add(child.children, child);
    }
  };
  for (const [root, children] of roots) add(children, latest.get(root));
  return found;
}

/** So an event climbs: from view to view, to the root, to the document, which is a number, and no further. */
export function getParentNode(node: View | number): unknown {
  if (typeof node === 'number') return undefined;
  if (roots.has(node.tag)) return node.tag;
  parents ??= findParents();
  return parents.get(node.tag)?.handle;
}

export function isConnected({ tag }: View): boolean {
  parents ??= findParents();
  return parents.has(tag);
}

let readAt: number | undefined;
/** Where the app has led the screen reader. */
export const viewBeingRead = () => (readAt === undefined ? undefined : latest.get(readAt));

export const measuring = {
  measure: (view: View, done: (...place: number[]) => void) => {
    const { x, y, left, top, width, height } = boxOf(view);
    host.soon(() => run(done, left, top, width, height, x, y));
  },
  measureInWindow: (view: View, done: (...place: number[]) => void) => {
    const { x, y, width, height } = boxOf(view);
    host.soon(() => run(done, x, y, width, height));
  },
  measureLayout: (view: View, other: View, _: unknown, done: (...place: number[]) => void) => {
    const [one, from] = [boxOf(view), boxOf(other)];
    host.soon(() => run(done, one.x - from.x, one.y - from.y, one.width, one.height));
  },
  setNativeProps: (view: View, props: Props) => void Object.assign(view.props, props),
  compareDocumentPosition: () => 0,
  linkRootNode: (tag: number, handle: unknown) =>
    keep({ tag, type: 'RootView', props: {}, children: [], handle }),
};

type Command = (view: View, given: unknown[]) => void;
/** What the script may ask of a view: each service of the phone adds its own. */
export const commands: Record<string, Command> = {};

Object.assign(globalThis, {
  nativeFabricUIManager: {
    ...measuring,
    createNode: (tag: number, type: string, _root: number, props: Props, handle: unknown) => {
      checkType(type);
      return keep({ tag, type, props: merge({}, props), handle, children: [] });
    },
    cloneNodeWithNewChildren: (view: View) => keep({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, props: Props) =>
      keep({ ...view, children: [...view.children], props: merge(view.props, props) }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) =>
      keep({ ...view, children: [], props: merge(view.props, props) }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View) => void parent.children.push(child),
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (root: number, set: View[]) => {
      roots.set(root, set);
      parents = undefined;
      layOutSoon();
    },
    registerEventHandler: (handler: EventHandler) => {
      tellReact = handler;
    },
    dispatchCommand: (view: View, command: string, given: unknown[]) => {
      if (!view?.type) host.complain(`"${command}" was asked of a view that is not there.`);
      else host.soon(() => commands[command]?.(latest.get(view.tag) ?? view, given));
    },
    findNodeAtPoint: (_view: View, _x: number, _y: number, done: (found: null) => void) => done(null),
    findShadowNodeByTag_DEPRECATED: (tag: number) => latest.get(tag) ?? null,
    setIsJSResponder: () => {},
    sendAccessibilityEvent: (view: View, event: string) => {
      if (event === 'focus') readAt = view.tag;
    },
    configureNextLayoutAnimation: () => {},
    unstable_DefaultEventPriority: usualPriority,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268_435_456,
    unstable_getCurrentEventPriority: () => eventPriority,
  },
});
