import english from './texts/en.late.json';
import { addEnglish } from './translate';

/* What the home screen can do without. First in the late script, since some of it looks its texts up as it loads. */
addEnglish(english);
