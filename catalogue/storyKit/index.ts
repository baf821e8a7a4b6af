export { action } from './actionLog';
export { alertOn } from './alertOn';
export { choice, colour, flag, number, object, text } from './controls';
export { Inset, Story, TryIt, TryItRaw, UseCase, UseCaseRaw } from './layout';
export { Screen } from './Screen';
export { StoryThemeDecorator } from './StoryThemeDecorator';
export { type StoryContext, storiesOf, story } from './story';
export { useControlled } from './useControlled';
export { useNetwork } from './useNetwork';
