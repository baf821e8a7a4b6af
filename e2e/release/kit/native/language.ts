// Makes Node's language that of the phone's script engine, and its clock that of the journey.
import { acceptImpossibleTimes } from '../../../phone/kit/engine';
import { host } from './host';

for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry']) {
  Reflect.deleteProperty(globalThis, name);
}

const startedAt = host.now();
const now = () => Math.floor(host.startTime + host.now() - startedAt);

class JourneyDate extends Date {
  constructor(...given: []) {
    super(...((given.length > 0 ? given : [now()]) as []));
  }
  static override now = now;
}

class TextEncoder {
  encode(text = '') {
    return Uint8Array.from(host.encode(String(text)));
  }
}

Object.assign(globalThis, { Date: JourneyDate, TextEncoder });
acceptImpossibleTimes();
