import 'dayjs/locale/nl';

export { default as texts } from './nl.json';
