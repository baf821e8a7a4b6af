import { NetworkButton } from './NetworkButton';
import { PlainButton, type PlainButtonProps } from './PlainButton';

export type ButtonProps = PlainButtonProps & {
  /** A press while offline says so instead of calling `onPress`. */
  doesNetworkRequest?: boolean;
};

export const Button = ({ doesNetworkRequest, ...props }: ButtonProps) =>
  doesNetworkRequest ? <NetworkButton {...props} /> : <PlainButton {...props} />;
