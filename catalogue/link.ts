/** Which story is shown and how: "#/design-system/button?theme=dark&control.Disable=true". */
export type Address = { path: string; settings: URLSearchParams };

/** From a whole link or its end. */
export function readLink(link: string): Address {
  const [path = '', settings] = link.slice(link.indexOf('#/') + 2).split('?');
  return { path, settings: new URLSearchParams(settings) };
}

export function withSetting({ path, settings }: Address, name: string, value: string): Address {
  const changed = new URLSearchParams([...settings]);
  changed.set(name, value);
  return { path, settings: changed };
}
