// The phone's own screen: how bright it is, and what hides it until the app has started.
const usualBrightness = 0.3;
let brightness = usualBrightness;

export const screen = {
  ExpoSplashScreen: { preventAutoHideAsync: () => true },
  ExpoBrightness: {
    getBrightnessAsync: () => brightness,
    setBrightnessAsync: (level: number) => {
      brightness = level;
    },
    restoreSystemBrightnessAsync: () => {
      brightness = usualBrightness;
    },
  },
};
