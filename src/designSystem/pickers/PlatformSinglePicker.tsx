export { SingleChoiceDialog as PlatformSinglePicker } from './SingleChoiceDialog';
