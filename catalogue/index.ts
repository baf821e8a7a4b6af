// Comes first, so that it hears of a new address before the app's back button does.
import './address';
import './noRequests';
import '@/i18n/lateEnglish';
import { registerRootComponent } from 'expo';
import { CatalogueRoot } from './CatalogueRoot';

registerRootComponent(CatalogueRoot);
