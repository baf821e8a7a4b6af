import { alert } from '@/designSystem/overlays/alert';

/** A handler that shows a text, whatever it is called with. */
export const alertOn = (text: string) => () => alert(text);
