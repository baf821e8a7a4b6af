import loader from '@/assets/loader.json';

const SPEED = 0.9;

type LoaderPath = {
  d: string;
  strokeWidth: number;
  opacity?: number;
  round?: boolean;
  dash?: number[];
  /** The dashes move along the path from the first to the second offset and start again. */
  dashOffset?: number[];
};

const paths: LoaderPath[] = loader.layers.find(({ name }) => name === 'animation')?.paths ?? [];

export const loaderAnimation = {
  paths,
  viewBox: `0 0 ${loader.width} ${loader.height}`,
  aspectRatio: loader.width / loader.height,
  duration: loader.duration / SPEED,
};

export type OrvelLoaderProps = { color?: string; width?: number | `${number}%` };
export const LOADER_WIDTH = 83;
