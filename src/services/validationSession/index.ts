import { AEPAssurance } from './AEPAssurance';

const sessionAddress = 'vazoreroruvavid://griffondeeplink?adb_validation_sessionid=';

/** The id comes from a link, which anybody can write: nothing but an id may reach the service. */
export function startValidationSession(sessionId: string): void {
  if (/^[A-Za-z0-9-]+$/.test(sessionId)) AEPAssurance.startSession(sessionAddress + sessionId);
}
