// The entry asks for all of expo to get at this one name.
export { default as registerRootComponent } from 'expo/build/launch/registerRootComponent.web';
