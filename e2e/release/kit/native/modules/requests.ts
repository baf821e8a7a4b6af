// Requests, which Expo's `fetch` hands to the phone.
import { SharedObject } from '../expoObjects';
import { type Answer, host } from '../host';

type Head = {
  status: number;
  statusText: string;
  url: string;
  redirected: boolean;
  headers: [string, string][];
};

class NativeResponse extends SharedObject {
  #head: Head = { status: -1, statusText: '', url: '', redirected: false, headers: [] };
  #body = new Uint8Array();

  receive({ head, body }: Answer) {
    this.#head = JSON.parse(head);
    // A copy in the script's own world.
    this.#body = Uint8Array.from(body);
  }

  get bodyUsed() {
    return false;
  }
  get _rawHeaders() {
    return this.#head.headers;
  }
  get status() {
    return this.#head.status;
  }
  get statusText() {
    return this.#head.statusText;
  }
  get url() {
    return this.#head.url;
  }
  get redirected() {
    return this.#head.redirected;
  }

  #read() {
    host.setTimeout(() => this.emit('readyForJSFinalization'), 1);
    return this.#body;
  }
  async text() {
    return new TextDecoder().decode(this.#read());
  }
  async arrayBuffer() {
    return this.#read().buffer;
  }
  async startStreaming() {
    return this.#read();
  }
  cancelStreaming() {}
}

class NativeRequest extends SharedObject {
  #response: NativeResponse;
  #stop = () => {};

  constructor(response: NativeResponse) {
    super();
    this.#response = response;
  }

  start(url: string, options: object, body: Uint8Array | null) {
    return new Promise<void>((resolve, reject) => {
      this.#stop = host.fetch(url, JSON.stringify(options), body, (failure, answer) => {
        if (!answer) return reject(new Error(failure));
        this.#response.receive(answer);
        resolve();
      });
    });
  }

  cancel() {
    this.#stop();
  }
}

export const requests = { ExpoFetchModule: { NativeRequest, NativeResponse } };
