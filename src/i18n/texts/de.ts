import 'dayjs/locale/de';

export { default as texts } from './de.json';
