import { AEPAssurance } from './AEPAssurance';

const sessionAddress = 'vazoreroruvavid://griffondeeplink?adb_validation_sessionid=';

/** The id comes from a link, which anybody can write: one that would add to the address starts nothing. */
export function startValidationSession(sessionId: string): void {
  if (sessionId && !/[&#]/.test(sessionId)) AEPAssurance.startSession(sessionAddress + sessionId);
}
