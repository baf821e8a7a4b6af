import { Component, type PropsWithChildren } from 'react';
import { ErrorScreen } from '@/designSystem';

/** A story that fails says why and leaves the page as it is. Only a class can catch what drawing throws. */
export class FailureBoundary extends Component<PropsWithChildren, { failure?: unknown }> {
  override state: { failure?: unknown } = {};

  static getDerivedStateFromError = (failure: unknown) => ({ failure });

  override render() {
    const { failure } = this.state;
    return failure ? <ErrorScreen message={String(failure)} /> : this.props.children;
  }
}
