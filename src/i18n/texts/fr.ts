import 'dayjs/locale/fr';

export { default as texts } from './fr.json';
