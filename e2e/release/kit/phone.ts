// A phone made of Node: the exported script runs with all its packages, and only the native side is a stand-in.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import type { User } from '../../../sandbox/profile/travellers';
import { morning } from '../../planner';
import type { Disk, Insets, System, Window } from './native/host';
import { root } from './root';
import { drawScreen } from './screen/drawScreen';
import { findLayoutFaults } from './screen/faults';
import { layoutEngine } from './screen/layOut';
import { type Font, readFont } from './screen/readFont';
import { readScript } from './script';
import { readSignatures } from './signatures';
import { type Box, isText, textOf, type View } from './views';
import { startWorld, type World } from './world';

type Name = string | RegExp;

export type PhoneKind = {
  system: System;
  /** What `expo export --no-bytecode` has made. */
  folder: string;
  sandboxAddress?: string;
  window?: Partial<Window>;
  insets?: Partial<Insets>;
};

const readJson = (file: string) => JSON.parse(readFileSync(join(root, file), 'utf8'));

const versionOf = (name: string) => readJson(`node_modules/${name}/package.json`).version;

/** The system's own letters are about as wide as the app's. */
const systemFont = join(root, 'src/assets/fonts/book.ttf');

const fits = (name: string, wanted: Name) =>
  typeof wanted === 'string' ? name === wanted : wanted.test(name);

export type Phone = Awaited<ReturnType<typeof newPhone>>;

/** A phone on which the app has just been installed. */
export async function newPhone({ system, folder, sandboxAddress = '', ...kind }: PhoneKind) {
  const window = { width: 360, height: 733, scale: 3, fontScale: 1, ...kind.window };
  const insets = { top: 24, right: 0, bottom: system === 'android' ? 24 : 34, left: 0, ...kind.insets };
  const disk: Disk = { keychain: {}, savedState: {}, cachedFiles: new Set(), allowed: new Set() };
  const fonts = new Map<string, Font>();
  const usualFont = readFont(systemFont);
  const layOut = await layoutEngine({ window, insets }, (family = '') => fonts.get(family) ?? usualFont);
  const signatures = readSignatures(system);
  const script = readScript(folder, system, sandboxAddress);
  const { android, scheme, plugins } = readJson('app.json').expo;
  const [, otherApps] = plugins.find(([name]: string) => name === './config/withOtherApps');
  const schemes = ['http', 'https', 'tel', 'mailto', android.package, ...scheme, ...otherApps.schemes];

  const complaints = new Set<string>();
  const clockStartedAt = performance.now();
  let isOnline = true;
  const home = Intl.DateTimeFormat().resolvedOptions().timeZone;
  let timeZone = home;
  let world: World | undefined;

  const native = () => {
    if (!world) throw new Error('The app has not been started.');
    return world.native;
  };

  /** Starts the app from its icon, or by a link. One that runs is ended first: only what it stored is left. */
  function start(launchingLink?: string) {
    world?.end();
    process.env.TZ = timeZone;
    world = startWorld(script, {
      system,
      signatures,
      disk,
      window,
      insets,
      launchingLink,
      startTime: Number(morning) + performance.now() - clockStartedAt,
      versions: { reactNative: versionOf('react-native'), nitro: versionOf('react-native-nitro-modules') },
      complain: (text) => complaints.add(text),
      isOnline: () => isOnline,
      timeZone: () => timeZone,
      startAnew: start,
      isDeclared: (permission) => android.permissions.includes(permission),
      mayAskFor: (name) => schemes.includes(name),
      layOut,
      loadFont: (family, hash) => fonts.set(family, readFont(join(folder, 'assets', hash))),
    });
  }

  const texts = (): { text: string; box: Box }[] =>
    native()
      .viewsInSight()
      .filter(isText)
      .map((view) => ({ text: textOf(view), box: native().boxOf(view) }));

  /** Waits for something to come into sight, and tells what is there if it does not. */
  async function until<Found>(find: () => Found | undefined, wanted: unknown): Promise<Found> {
    for (let tries = 0; tries < 600; tries++) {
      const found = find();
      if (found) return found;
      await wait(50);
    }
    const inSight = texts().map(({ text }) => text);
    throw new Error(`${wanted} did not come. In sight: ${inSight.join(' | ').slice(0, 1000)}`);
  }

  /** Until nothing moves any more. A screen comes in by moves, and brings what it has asked for a moment later. */
  async function rest() {
    for (let before = '', tries = 0; tries < 10; tries++) {
      const now = JSON.stringify(texts());
      if (now === before && native().isAtRest()) return;
      before = now;
      await wait(300);
    }
  }

  /** The view of that name that lies on top. */
  const find = (name: Name) =>
    native()
      .viewsInSight()
      .findLast((view) => fits(native().nameOf(view), name));
  const see = (name: Name) => until(() => find(name), name);

  const seeTestId = (testID: string) =>
    until(
      () =>
        native()
          .viewsInSight()
          .find(({ props }) => props.testID === testID),
      testID,
    );

  const press = async (target: Name | View) => {
    native().press(typeof target === 'string' || target instanceof RegExp ? await see(target) : target);
    await rest();
  };

  return {
    start,
    end: () => {
      world?.end();
      process.env.TZ = home;
    },
    /** What a phone would have refused so far, and failures that nobody caught. */
    complaints,
    /** Each text in sight, with its place. */
    texts,
    /** What a phone's layout spoils on the screen in sight. */
    layoutFaults: () => findLayoutFaults(native().allRoots(), native().boxOf, window.height),
    rest,
    /** The screen in sight as a web page. */
    draw: () => {
      const { allRoots, boxOf, offsetOf } = native();
      return drawScreen({ roots: allRoots(), boxOf, offsetOf, window, fonts });
    },
    see,
    seeTestId,
    untilGone: (name: Name) => until(() => !find(name), `The end of "${name}"`),
    native,
    /** What the script finds in its world, by name. */
    globals: () => world?.globals ?? {},
    window,
    /** What the keychain holds of these names can't be deciphered from now on. */
    damageSecrets: (names: RegExp) => {
      for (const name of Object.keys(disk.keychain)) if (names.test(name)) disk.keychain[name] = null;
    },
    setOnline: (now: boolean) => {
      isOnline = now;
      native().tellConnection();
    },
    /** The traveller leaves the app, and comes back to it in another time zone: by its icon, or by a link. */
    travelTo: (zone: string, link?: string) => {
      native().setAppState('background');
      timeZone = zone;
      if (link) native().openLink(link);
      native().setAppState('active');
    },
    /** The phone learns from its network where it is, while the traveller looks at the app. */
    learnTimeZone: (zone: string) => {
      timeZone = zone;
    },
    press,
    /** By Android's button; an iPhone has one on the screen. */
    goBack: async () => {
      if (system === 'ios') return press('Back');
      native().goBack();
      await rest();
    },
    type: async (field: Name, text: string) => {
      native().typeInto(await see(field), text);
      await rest();
    },
    /** On the provider's page, which the phone's browser shows. */
    logIn: async ({ id }: User) => {
      const { address, returnTo } = await until(native().pageInBrowser, 'The login page');
      const form = { method: 'POST', body: `traveller=${id}`, redirect: 'manual' } as const;
      returnTo((await fetch(address, form)).headers.get('Location') ?? '');
    },
    /** The page inside the app goes on to an address, if the app lets it. */
    webPageGoesTo: async (address: string) => {
      native().webPageGoesTo(await until(native().webPageInSight, 'A web page'), address);
    },
    /** The phone is short of memory, and ends the page inside the app. */
    endWebPage: async () => native().endWebPage(await until(native().webPageInSight, 'A web page')),
    returnToApp: async () => {
      native().returnToApp();
      await rest();
    },
  };
}
