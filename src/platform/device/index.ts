import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as ExpoDevice from 'expo-device';
import { uuid } from 'expo-modules-core';
import { Dimensions, PixelRatio, Platform, useWindowDimensions } from 'react-native';
import { rememberedId } from './rememberedId';
import type { Device } from './types';

const device: Device = {
  isIos: Platform.OS === 'ios',
  isAndroid: Platform.OS === 'android',
  isWeb: false,
  settingsPlatform: Platform.OS === 'ios' ? 'IOS' : 'ANDROID',
  animatesNatively: true,
  bundleId: Application.applicationId ?? '',
  returnPage: undefined,
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  model: ExpoDevice.modelName ?? '',
  systemName: ExpoDevice.osName ?? Platform.OS,
  systemVersion: ExpoDevice.osVersion ?? '',
  pixelRatio: PixelRatio.get(),
  uniqueId: rememberedId(uuid.v4),
  userAgent: async () => Constants.getWebViewUserAgentAsync(),
  windowSize: () => Dimensions.get('window'),
  useWindowSize: useWindowDimensions,
  screenHeight: () => Dimensions.get('screen').height,
  fontScale: () => PixelRatio.getFontScale(),
};

export const {
  isIos,
  isAndroid,
  isWeb,
  settingsPlatform,
  animatesNatively,
  bundleId,
  returnPage,
  appVersion,
  buildNumber,
  model,
  systemName,
  systemVersion,
  pixelRatio,
  uniqueId,
  userAgent,
  windowSize,
  useWindowSize,
  screenHeight,
  fontScale,
} = device;
