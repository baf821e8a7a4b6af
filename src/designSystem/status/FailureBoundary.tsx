import { Component, type PropsWithChildren, type ReactNode } from 'react';

export type FailureBoundaryProps = PropsWithChildren<{
  /** What stands in the children's place once they have failed. `retry` draws them anew. */
  fallback: (retry: () => void, failure: unknown) => ReactNode;
  onFailure?: (failure: unknown) => void;
}>;

/** Anything can be thrown, also nothing. */
type State = { caught?: { failure: unknown } };

/** Lets what fails while it is drawn cost only its own place. Only a class can catch that. */
export class FailureBoundary extends Component<FailureBoundaryProps, State> {
  override state: State = {};

  static getDerivedStateFromError = (failure: unknown): State => ({ caught: { failure } });

  override componentDidCatch(failure: unknown) {
    this.props.onFailure?.(failure);
  }

  retry = () => this.setState({ caught: undefined });

  override render() {
    const { caught } = this.state;
    return caught ? this.props.fallback(this.retry, caught.failure) : this.props.children;
  }
}
